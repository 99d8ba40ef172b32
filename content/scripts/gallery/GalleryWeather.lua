-- Rain, snow, sand and fog over the court, and other times of day. Tansy runs around the lamp and leaves footprints where there is snow.
local Sound = require "Sound"
local Switches = require "GallerySwitches"

local Weather = Switches.New { rivals = { { "Rain", "Snow", "Sandstorm", "Fog" }, { "Morning", "Night" } } }
local RUN, STEP = 1, 0.42

function Weather:Begin(scene)
    Switches.Begin(self, scene)
    self.tansy.Node:Get(app.Animator):SetParameter("state", RUN)
    local last = self.tansy.Position
    self:Every(1 / 30, function()
        local place = self.tansy.Position
        if (place.x - last.x) ^ 2 + (place.z - last.z) ^ 2 < STEP ^ 2 then return end
        last = place
        app.GraphicsManager.Instance.CurWeatherSys:CastFootPrint(place, self.tansy.Rotation)
    end)
end

function Weather:Turn(thing, isOn)
    Switches.Turn(self, thing, isOn)
    if thing:Get(app.WeatherControl) then app.GraphicsManager.Instance.CurWeatherSys:SwitchWeather(isOn and thing or nil) end
end

function Weather:TurnRain(isOn, rain)
    self:Turn(rain, isOn)
    Sound.Around(isOn and { rain = 1 } or {})
end

function Weather:TurnMist(isOn, mist)
    local fog = mist:Get(app.FogBetterMgr)
    fog.mEnableFog = isOn
    fog:SetFog()
end

-- The same mist, but only over what lies behind the houses.
function Weather:TurnHills(isOn)
    if isOn then self.scene:Find("Switches/Mist").Node:Get(app.FogBetterMgr):SetFog() end
    self.scene:Find("backdrop").Node:Get(app.FogBetterSingleControl).Enabled = isOn
end

-- The scene's own fog lies beside it. A thick one stays before both.
function Weather:TurnHaze(isOn, haze)
    haze.Transform:Find(isOn and "Haze" or "Clear").Node:Get(app.EnvironmentFogSetting):SetFog()
    local weather = app.GraphicsManager.Instance.CurWeatherSys
    weather:SetWeatherIntensity(weather:GetWeatherIntensity())
end

function Weather:OnClose()
    Sound.Around {}
    Switches.OnClose(self)
end

return Weather
