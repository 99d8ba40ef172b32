-- Lamps and fires, light that a figure has for herself, and all kinds of shade.
local Switches = require "GallerySwitches"

local Lights = Switches.New()
local FEET = 1.1

-- Light can only be thrown on what the camera knows the distance of, and it has to be asked for each picture.
function Lights:Begin(scene)
    Switches.Begin(self, scene)
    local star, camera = scene:Find("Switches/Star").Node, app.GraphicsManager.Instance.MainCamera
    self:Every(1 / 60, function() if star.Active then camera.DepthTexture = true end end)
end

function Lights:TurnLamp(isOn, lamp)
    lamp.Active = isOn
    self.scene:Find("Lamp").Node.Active = not isOn
end

function Lights:TurnFeet(isOn) self.tansy:Find("mesh").Node:Get(app.UpDownRamp).mObjHeight = isOn and FEET or 0 end

return Lights
