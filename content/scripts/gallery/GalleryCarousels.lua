-- The whole cast on a strip that sinks at its ends, a ring without an end, and lamps of which one is always in the middle.
local Clock = require "Clock"
local Emoji = require "Emoji"
local GalleryPage = require "GalleryPage"
local Sound = require "Sound"
local Texts = require "Texts"

local Carousels = GalleryPage.New()
local cast = {
    { "Tansy", 70101 }, { "Osk", 70102 }, { "Pell", 70103 }, { "Merrin", 70104 }, { "Fenn", 70105 }, { "Ibbet", 70106 }, { "Sootling", 70201 },
    { "WetMoth", 70202 }, { "Clinker", 70203 }, { "PaperWisp", 70204 }, { "Snuffer", 70205 }, { "Spark", 70206 }, { "StrawWarden", 70207 },
}
local lamps = { "flame", "drop", "leaf", "rock", "moon", "star", "heart" }
local colors = {
    { r = 0.95, g = 0.45, b = 0.24, a = 1 }, { r = 0.35, g = 0.72, b = 0.79, a = 1 }, { r = 0.46, g = 0.63, b = 0.53, a = 1 }, { r = 0.79, g = 0.47, b = 0.36, a = 1 },
    { r = 0.55, g = 0.42, b = 0.66, a = 1 }, { r = 1, g = 0.77, b = 0.35, a = 1 }, { r = 0.84, g = 0.28, b = 0.42, a = 1 },
}

-- The strip takes its cells once it has started.
function Carousels:OnOpen()
    self:OpenRing()
    self:OpenStrip()
    Clock.After(0.05, function() if not self.isClosed then self:OpenCast() end end)
end

function Carousels:OpenCast()
    local list = self.marked.depthlist_Cast
    list:StartUpdateDragInfo(#cast, function(cell, index)
        cell:Find("Head").Node:Get(app.LumoRawImage):LoadImage("Images/Head/" .. cast[index + 1][1])
        cell:Find("Text").Node:Get(app.Label).Text = Texts.Get(cast[index + 1][2])
    end, nil, 0, "")
    list:InitLoopList(self.marked.obj_Panel.Transform)
end

-- The strip makes room for the panel.
function Carousels:OnPanel()
    self.isBeside = not self.isBeside
    if not self.isBeside then self:Show("obj_Panel", false) end
    self.marked.depthlist_Cast:ActiveTheChildPanel(self.isBeside, function(places)
        if self.isClosed then return end
        self:Show("obj_Panel", self.isBeside)
        self:Say("text_Panel", Texts.Get("gallery.places", { places }))
    end)
end

function Carousels:OpenRing()
    local ring = self.marked.obj_Ring:Get(app.SystemArtLoop)
    for i = 0, 5 do
        local icon = ring.Transform:Find("Pictures/Picture" .. i .. "/Icon").Node:Get(app.Image)
        app.ResourceManager.Instance:LoadSprite(Emoji.Picture(i + 1), function(sprite) if not self.isClosed then icon.Sprite = sprite end end)
    end
    local function Tell(index) self:Say("text_Ring", Texts.Get("gallery.chosen", { index + 1 })) end
    ring:SetCallBack(function(index) Sound.Play("ui_open") Tell(index) end, Tell, Tell)
    Tell(0)
end

function Carousels:OpenStrip()
    local strip = self.marked.obj_Strip:Get(app.SelectMidScroll)
    for i, icon in ipairs(lamps) do
        local lamp = strip.Content:Find("Lamp" .. i - 1)
        lamp.Node:Get(app.Image).Color = colors[i]
        lamp:Find("Icon").Node:Get(app.LumoImage).SpriteName = icon
    end
    strip:Init(2)
    self.strip, self.middle = strip, 2
    local function Tell(index)
        self.middle = index
        self:Say("text_Strip", index + 1 .. " / " .. #lamps)
    end
    strip.OnSelectMid:Add(Tell)
    Tell(2)
end

function Carousels:OnBefore() self.strip:Select(self.middle - 1) end
function Carousels:OnAfter() self.strip:Select(self.middle + 1) end

return Carousels
