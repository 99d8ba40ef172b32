-- What has been found, bought and sent, sorted on shelves. A touched thing tells what it is.
local Goods = require "Goods"
local Purse = require "Purse"
local Screen = require "Screen"
local Sound = require "Sound"
local Tabs = require "Tabs"
local Texts = require "Texts"

local Bag = Screen.New { grows = true }
local ALL, KINDS = 0, 4

function Bag:OnOpen()
    self.kind = ALL
    Tabs.Turn(self, "Kind", KINDS, ALL)
    self:Sort()
end

function Bag:Sort()
    self.things = {}
    for _, thing in ipairs(Goods.order) do
        if Purse.Count(thing) > 0 and (self.kind == ALL or Goods[thing].kind == self.kind) then self.things[#self.things + 1] = thing end
    end
    self:Show("obj_Empty", #self.things == 0)
    self.marked.lumolooplist_Things:StartUpdataDragInfo(#self.things, function(item, index) self:Fill(item.Node, self.things[index + 1]) end)
    self:Tell(self.things[1])
end

function Bag:Fill(node, thing)
    if not thing then return end
    node:Get(app.LumoImage).SpriteName = Goods[thing].slot
    node.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = thing
    node.Transform:Find("Count").Node:Get(app.LumoText).Text = tostring(Purse.Count(thing))
    app.EventTriggerListener.Get(node).onClick = function()
        Sound.Play("ui_tab")
        self:Tell(thing)
    end
end

function Bag:Tell(thing)
    self.thing = thing
    for _, part in ipairs { "lumoimage_Thing", "text_Name", "text_About", "lumobtn_Sell" } do self.marked[part].Node.Active = thing ~= nil end
    if not thing then return end
    self.marked.lumoimage_Thing.SpriteName = thing
    self:Say("text_Name", Goods.Name(thing))
    self:Say("text_About", Goods.About(thing))
    self.marked.lumobtn_Sell.Transform:Find("Text").Node:Get(app.Label).Text = Texts.Get("bag.sell", { Goods[thing].worth // 2 })
end

function Bag:Clicked(key, component, isOn)
    local kind = tonumber(key:match("Kind(%d)"))
    if not kind then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    self.kind = kind
    Tabs.Turn(self, "Kind", KINDS, kind)
    self:Sort()
end

function Bag:OnSell()
    Sound.Play("ui_reward")
    Purse.Add(self.thing, -1)
    Purse.Earn(Goods[self.thing].worth // 2)
    local sold = self.thing
    self:Sort()
    if Purse.Count(sold) > 0 then self:Tell(sold) end
end

return Bag
