-- What the lamp warden owns.
local Save = require "Save"

local Purse = {}
local FIRST_COINS, FIRST_THINGS = 1280, "match:3,candle:5,tea:2,acorn:9,button:1,cake:1,firefly:1,yarn:2"

-- Read each time: another window of the game may have added some.
local function Things()
    local things = {}
    for thing, count in Save.Get("things", FIRST_THINGS):gmatch("(%a+):(%d+)") do things[thing] = tonumber(count) end
    return things
end

function Purse.Coins() return math.floor(Save.Get("coins", FIRST_COINS) + 0.5) end

-- With a space between the thousands.
function Purse.Written(coins)
    return (tostring(coins):reverse():gsub("%d%d%d", "%0 "):reverse():gsub("^ ", ""))
end

function Purse.Earn(coins) Save.Set("coins", Purse.Coins() + coins) end

-- Whether there were enough.
function Purse.Pay(coins)
    if Purse.Coins() < coins then return false end
    Purse.Earn(-coins)
    return true
end

function Purse.Count(thing) return Things()[thing] or 0 end

function Purse.Add(thing, count)
    local things, all = Things(), {}
    things[thing] = math.max((things[thing] or 0) + count, 0)
    for name, number in pairs(things) do all[#all + 1] = name .. ":" .. number end
    table.sort(all)
    Save.Set("things", table.concat(all, ","))
end

return Purse
