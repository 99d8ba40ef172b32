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

function Bag:Sort(chosen)
    self.things = {}
    for _, thing in ipairs(Goods.order) do
        if Purse.Count(thing) > 0 and (self.kind == ALL or Goods[thing].kind == self.kind) then self.things[#self.things + 1] = thing end
    end
    self:Show("obj_Empty", #self.things == 0)
    self.thing, self.chosen = chosen or self.things[1], nil
    self.marked.lumolooplist_Things:StartUpdataDragInfo(#self.things, function(item, index) self:Fill(item.Node, self.things[index + 1]) end)
    self:Tell(self.thing)
end

function Bag:Fill(node, thing)
    if not thing then return end
    node:Get(app.LumoImage).SpriteName = Goods[thing].slot
    node.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = thing
    local count = Purse.Count(thing)
    node.Transform:Find("Count").Node:Get(app.LumoText).Text = tostring(count)
    local on = node.Transform:Find("On").Node
    on.Active = thing == self.thing
    if on.Active then self.chosen = on end
    self:WhenPressed(node, function()
        if Purse.Count(thing) ~= count then return self:Sort(thing) end
        if self.chosen then self.chosen.Active = false end
        self.chosen, on.Active = on, true
        self:Tell(thing)
    end)
end

-- Of what was sold to the last piece the picture stays: the next thing must not lie under the same button.
function Bag:Tell(thing)
    self.thing = thing
    for _, part in ipairs { "lumoimage_Thing", "text_Name", "text_About" } do self.marked[part].Node.Active = thing ~= nil end
    self.marked.lumobtn_Sell.Node.Active = thing ~= nil and Purse.Count(thing) > 0
    if not thing then return end
    self.marked.lumoimage_Thing.SpriteName = thing
    self:Say("text_Name", Goods.Name(thing))
    self:Say("text_About", Goods.About(thing))
    self:Write("lumobtn_Sell", Texts.Get("bag.sell", { Goods[thing].worth // 2 }))
end

function Bag:Clicked(key, component, isOn)
    local kind = tonumber(key:match("Kind(%d)"))
    if not kind then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    self.kind = kind
    Tabs.Turn(self, "Kind", KINDS, kind)
    self:Sort()
end

-- Another window of the game may have sold the last one since.
function Bag:OnSell()
    if Purse.Count(self.thing) < 1 then return self:Sort(self.thing) end
    Sound.Play("ui_reward")
    Purse.Add(self.thing, -1)
    Purse.Earn(Goods[self.thing].worth // 2)
    self:Sort(self.thing)
end

return Bag
