-- Eight things on two planks. What is bought leaves a gap until the stall is filled again.
local Deeds = require "Deeds"
local Goods = require "Goods"
local Purse = require "Purse"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"

local Fair = Screen.New { grows = true }
local ROW, PLACES = 4, 8

function Fair:OnOpen() self:Lay() end

-- No two of a kind.
function Fair:Lay()
    self:Say("text_Keeper", Texts.Get("fair.owner"))
    local left = { table.unpack(Goods.order) }
    self.offers = {}
    for place = 1, PLACES do self.offers[place] = table.remove(left, math.random(#left)) end
    for place = 1, PLACES do self:Fill(place) end
end

function Fair:Place(place) return self.marked["lumobtn_" .. (place <= ROW and "Good" or "Low") .. (place - 1) % ROW] end

function Fair:Fill(place)
    local thing, good = self.offers[place], self:Place(place)
    good.Node.Active = thing ~= nil
    if not thing then return end
    local at = good.Transform
    at:Find("Icon").Node:Get(app.LumoImage).SpriteName = thing
    at:Find("Name").Node:Get(app.Label).Text = Goods.Name(thing)
    at:Find("Tag/Price").Node:Get(app.Label).Text = tostring(Goods[thing].worth)
end

function Fair:Clicked(key, component, isOn)
    local row, number = key:match("_(%a+)(%d)$")
    if not row then return Screen.Clicked(self, key, component, isOn) end
    local place = tonumber(number) + (row == "Low" and ROW or 0) + 1
    local thing = self.offers[place]
    if not Purse.Pay(Goods[thing].worth) then
        Sound.Play("ui_refuse")
        return self:Say("text_Keeper", Texts.Get("fair.poor"))
    end
    Sound.Play("ui_reward")
    Purse.Add(thing, 1)
    Deeds.Done("bought")
    self:Say("text_Keeper", Goods.About(thing) .. " " .. Texts.Get("fair.sold"))
    self.offers[place] = nil
    self:Fill(place)
end

function Fair:OnOthers()
    Sound.Play("ui_open")
    self:Lay()
end

return Fair
