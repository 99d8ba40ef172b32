-- Pages about the world itself: the court lies open beside a column of switches. Each shows one thing of the page's scene, and nothing of it
-- stays once it is off.
local GalleryPage = require "GalleryPage"
local Loader = require "Loader"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Switches = GalleryPage.New()
Switches.__index = Switches

local IDLE, ROW, MARGIN = 4, 41, 26

-- Of the names in one list of `rivals` only one is on at a time.
function Switches.New(fields) return setmetatable(fields or {}, Switches) end

function Switches:OnOpen()
    Loader.Instance("Scenes/Gallery/" .. self.name:match("^Gallery(%a+)$"), nil, function(scene)
        if self.isClosed then return scene.Node:Destroy() end
        Loader.Settle(scene)
        UIManager.Find("Gallery"):GoOut(scene.Node)
        self:Begin(scene)
    end)
end

function Switches:Begin(scene)
    self.scene, self.things = scene, {}
    self.tansy = scene:Find("Plate/Tansy")
    self.tansy.Node:Get(app.Animator):SetParameter("state", IDLE)
    local all, rows = scene:Find("Switches"), {}
    for i = 0, all.ChildCount - 1 do
        local thing, row = all:Child(i).Node, self.marked["lumotoggle_" .. i]
        row.Transform:Find("Text").Node:Get(app.Label).Text = Texts.Get("show." .. thing.Name:lower())
        row.IsOn = thing.Active and not self["Turn" .. thing.Name]
        row.Node.Active = true
        self.things[row], rows[thing.Name] = thing, row
    end
    for _, names in ipairs(self.rivals or {}) do
        local group = rows[names[1]].Node:GetOrAddComponent(app.ToggleGroup)
        group.AllowNone = true
        for _, name in ipairs(names) do rows[name].Group = group end
    end
    local column = self.marked.obj_Column
    column.Transform.SizeDelta = { x = 252, y = all.ChildCount * ROW + MARGIN }
    column.Active = true
end

function Switches:Clicked(_, row, isOn)
    local thing = self.things and self.things[row]
    if not thing then return end
    if isOn then Sound.Play("ui_tab") end
    local turn = self["Turn" .. thing.Name]
    if turn then turn(self, isOn, thing) else self:Turn(thing, isOn) end
end

-- Things that are more than a part of the scene have a method of their own: TurnMist and the like.
function Switches:Turn(thing, isOn) thing.Active = isOn end

-- Some change more than their own scene.
function Switches:OnClose()
    for row in pairs(self.things or {}) do row.IsOn = false end
end

return Switches
