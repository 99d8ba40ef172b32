-- Windows that come to the front with their own lights, and lights that end where their list does.
local GalleryPage = require "GalleryPage"
local Loader = require "Loader"
local Sound = require "Sound"

local Windows = GalleryPage.New()
local LAMPS = 8
local icons = { "lantern", "heart", "star" }

function Windows:OnOpen()
    for i = 0, 2 do
        local window = self.marked["lumobtn_Window" .. i].Node
        app.ResourceManager.Instance:LoadSprite("UI/Atlas/icons/" .. icons[i + 1], function(sprite)
            if not self.isClosed then window.Transform:Find("Icon").Node:Get(app.Image).Sprite = sprite end
        end)
        self:Raise(window, false)
    end
    self:Light()
end

-- Effects keep the order that their window had when they came.
function Windows:Raise(window, isAgain)
    app.CanvasUtils.SetWindowCanvas(window, false, isAgain)
    local place = window.Transform:Find("Light")
    place:DisposeChildren()
    Loader.Instance("Effect/Duskhollow/ui_ready", place, Loader.Settle)
end

-- The mask looks for the lights when they are all there.
function Windows:Light()
    local content, missing = self.marked.scrollrect_Lamps.Content, LAMPS
    for i = 0, LAMPS - 1 do
        Loader.Instance("Effect/Duskhollow/ui_ready", content:Find("Lamp" .. i), function(light)
            Loader.Settle(light)
            missing = missing - 1
            if missing == 0 and not self.isClosed then content.Node:GetOrAddComponent(app.ParticleMask) end
        end)
    end
end

function Windows:Clicked(key, component, isOn)
    if not key:find("Window") then return GalleryPage.Clicked(self, key, component, isOn) end
    component.Transform.SiblingIndex = component.Transform.Parent.ChildCount - 1
    self:Raise(component.Node, true)
    Sound.Play("ui_tab")
end

return Windows
