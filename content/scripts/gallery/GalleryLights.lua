-- Lamps and fires, light that a figure has for herself, and all kinds of shade.
local Clock = require "Clock"
local Switches = require "GallerySwitches"

local Lights = Switches.New()
local FEET, ADDED, SLIDE, SLIDES = 1.1, 2, 1.2, 2

-- Light can only be thrown on what the camera knows the distance of, and it has to be asked for each picture.
function Lights:Begin(scene)
    Switches.Begin(self, scene)
    local star, camera = scene:Find("Switches/Star").Node, app.GraphicsManager.Instance.MainCamera
    self:Every(1 / 60, function() if star.Active then camera.DepthTexture = true end end)
    local slides, number = scene:Find("Switches/Slides/Canvas").Node:Get(app.TemplateMultiLightmapData), 0
    self:Every(SLIDE, function()
        number = number + 1
        slides:LoadLightmapByIndex(number // 2 % SLIDES, (number + 1) // 2 % SLIDES)
    end)
    self.hit = self.tansy.Node:Get(app.BeHitInfo)
    self:Every(1 / 30, function() self.hit.mBeHitThreshodAdd = 0.6 * math.max(0, math.sin(Clock.realNow * 6)) end)
end

function Lights:TurnFlash(isOn)
    if isOn then self.hit.mBeHitType = ADDED else self.hit:ResetHit() end
    self.hit:SetTrigger(isOn)
end

function Lights:TurnChosen(isOn)
    if isOn then self.tansy:ShowDragEff(110, 200, 255, 1, 1.5) else self.tansy:HideDragEff() end
end

function Lights:TurnLamp(isOn, lamp)
    lamp.Active = isOn
    self.scene:Find("Lamp").Node.Active = not isOn
end

function Lights:TurnFeet(isOn) self.tansy:Find("mesh").Node:Get(app.UpDownRamp).mObjHeight = isOn and FEET or 0 end

return Lights
