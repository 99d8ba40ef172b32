-- Everything that can lie in the bag: what kind it is, its worth in coins and the colour of its slot.
local Texts = require "Texts"
local LIGHT, FOOD, KEEPSAKE = 1, 2, 3

local Goods = {
    order = { "match", "candle", "oil", "wick", "firefly", "cake", "tea", "biscuit", "acorn", "mushroom", "bell", "feather", "button", "key", "ladle", "yarn" },
    match = { kind = LIGHT, worth = 20, slot = "slot" },
    candle = { kind = LIGHT, worth = 30, slot = "slot_green" },
    oil = { kind = LIGHT, worth = 60, slot = "slot_blue" },
    wick = { kind = LIGHT, worth = 90, slot = "slot_purple" },
    firefly = { kind = LIGHT, worth = 240, slot = "slot_gold" },
    cake = { kind = FOOD, worth = 40, slot = "slot_green" },
    tea = { kind = FOOD, worth = 30, slot = "slot" },
    biscuit = { kind = FOOD, worth = 50, slot = "slot_blue" },
    acorn = { kind = FOOD, worth = 10, slot = "slot" },
    mushroom = { kind = FOOD, worth = 35, slot = "slot_green" },
    bell = { kind = KEEPSAKE, worth = 120, slot = "slot_purple" },
    feather = { kind = KEEPSAKE, worth = 80, slot = "slot_blue" },
    button = { kind = KEEPSAKE, worth = 15, slot = "slot" },
    key = { kind = KEEPSAKE, worth = 300, slot = "slot_orange" },
    ladle = { kind = KEEPSAKE, worth = 100, slot = "slot_blue" },
    yarn = { kind = KEEPSAKE, worth = 45, slot = "slot_green" },
}

function Goods.Name(thing) return Texts.Get("thing." .. thing) end
function Goods.About(thing) return Texts.Get("thing." .. thing .. ".about") end

return Goods
