-- The finished picture of the court, through one glass or several.
local Settings = require "Settings"
local Switches = require "GallerySwitches"

local Post = Switches.New()

-- Also where the player has chosen a picture without them.
function Post:Begin(scene)
    local quality = app.GraphicsQualityManager.Instance
    quality:SetPostProcessLevel(app.EQualityLevel.High)
    quality:SetHDREnable(true)
    Switches.Begin(self, scene)
end

-- A cask rolls before her, and yet one sees the whole of her.
function Post:TurnFront(isOn, cask)
    cask.Active = isOn
    self.tansy.Node:Get(app.TalkRoleTopRender).Enabled = isOn
end

function Post:OnClose()
    Switches.OnClose(self)
    app.GraphicsQualityManager.Instance:SetTemplateLevel(Settings.picture)
end

return Post
