-- A walk along the road. Whoever stands before something is told what it is; a touch tries it.
local Army = require "Army"
local Clock = require "Clock"
local Deeds = require "Deeds"
local Loader = require "Loader"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Valley = Screen.New { layer = "SceneLayer" }
local IDLE, RUN, STRIKE, SPEED, HASTE, TURN = 4, 1, 12, 3.4, 1.6, 12
local RAIN = "Scenes/common/Weather/RainWeather/Rain Particle System"
local keys = { { "Left", "A", 270 }, { "Right", "D", 90 }, { "Up", "W", 0 }, { "Down", "S", 180 } }
local TANSY, LAMPS, LAMP_OF_THE_MILL = 1010, 3, 2
-- What is heard between two places of the road, and over how many steps it comes and goes.
local sounds, BORDER = { { "wind", -13, 30 }, { "mill", -5, 6.5 }, { "pond", 3, 14 } }, 3
local doors = { court = "Town", mill = "Story" }

-- A lamp that was lit stays lit, and counts once.
local function IsLit(number) return Save.Get("lamp" .. number, 0) > 0 end
local function Keep(number)
    if IsLit(number) then return end
    Save.Set("lamp" .. number, 1)
    Deeds.Done("lamps")
end

-- Whoever tells its story has lit it there.
function Valley.ToldOfTheMill() Keep(LAMP_OF_THE_MILL) end
function Valley.IsMillLit() return IsLit(LAMP_OF_THE_MILL) end

local function Burn(lamp) lamp:Find("Dark").Node.Active, lamp:Find("Lit").Node.Active = false, true end

function Valley:OnOpen()
    self.node.Name = "ValleyView"
    self.stick = self.marked.obj_Stick:Get(app.WorldTouch)
    -- it waits in its corner, and comes to the finger from there
    local base = self.stick.rect_bg
    local place, corner, middle = base.AnchoredPosition, base.AnchorMin, { x = 0.5, y = 0.5 }
    app.WorldTouch.OnDragBegin = function() base.AnchorMin, base.AnchorMax = middle, middle end
    app.WorldTouch.OnDragEnd = function() base.AnchorMin, base.AnchorMax, base.AnchoredPosition = corner, corner, place end
    app.WorldItemControl.ConstLuaCallBack = function(who, isNear, _, item)
        if self.walker and who == self.walker.Node.InstanceId then self:Meet(item, isNear) end
    end
    -- She comes first: nobody sees the road without her.
    Loader.Instance(Army.Look(TANSY), nil, function(tansy)
        if self.isClosed then return tansy.Node:Destroy() end
        self.tansy, self.animator, tansy.Node.Active = tansy, tansy.Node:Get(app.Animator), false
        Loader.Instance("Scenes/World/Valley", nil, function(world)
            if self.isClosed then return world.Node:Destroy() end
            Loader.Settle(world)
            self.world, self.walker, self.turning, self.fire = world.Node, world:Find("Walker"), world:Find("Walker/Heading"), world:Find("lantern_fire")
            for number = 1, LAMPS do if IsLit(number) then Burn(world:Find("Lamp_" .. number)) end end
            tansy:SetParent(self.turning, false)
            Loader.Settle(tansy)
            tansy.Node.Active = true
            self:Begin()
        end)
    end)
end

function Valley:Begin()
    local setting = self.world:Get(app.WorldSetting)
    setting:Init()
    local camera = setting.SceneCamera
    camera.Target, camera.DisablePositionSynchronization = self.walker, false
    self.walker.Node:Get(app.WorldCameraControl).CurrentBindCamera = camera
    if self.arguments.at then self.walker.Position = { x = self.world.Transform:Find("Item_" .. self.arguments.at).Position.x, y = 0, z = 0 } end
    self.walker.Node.Active = true
    self.stick.cam = camera.Node:Get(app.Camera)
    self.heading, self.last = 90, Clock.realNow
    self:Wake()
    self:Tint()
    self:Walk()
    -- by then the camera has found her
    Clock.After(0.1, function() if not self.isClosed then self:Show("obj_Curtain", false) end end)
end

-- What is alive beside the road.
function Valley:Wake()
    app.CTemplateLoader.instance:RegisterLoadAction(app.CKeepLoadAction())
    self.world.Transform:Find("Bird").Node:Get(app.SplineAnimation):Play()
    local light = self.turning:Find("Side/Light").Node
    light:Get(app.CustomRoleLight).target = self.tansy
    light.Active = true
    self.lamps = {}
    local posts = self.world.Transform:Find("lights/Lamps")
    for i = 0, posts.ChildCount - 1 do self:Add(posts:Child(i)) end
    for number = 1, LAMPS do self:Add(self.world.Transform:Find("Lamp_" .. number .. "/Lit/Glow")) end
    self:Shine(math.huge)
end

function Valley:Add(glow)
    local light = glow.Node:Get(app.CustomLightInfo)
    table.insert(self.lamps, { light = light, full = light.intensity, x = glow.Position.x })
    light.intensity = 0
end

-- Four lights shine at a time, those next to the walker. The flame that lights a lamp is one of them, and that lamp has its place already.
function Valley:Shine(haste)
    if self.isClosed then return end
    local x, burning = self.walker.Position.x, {}
    for _, lamp in ipairs(self.lamps) do
        lamp.away, lamp.isLit = math.abs(lamp.x - x), lamp.light.Node.ActiveInScene
        if lamp.isLit or lamp == self.kindled then table.insert(burning, lamp) end
    end
    table.sort(burning, function(a, b) return a.away < b.away end)
    local most, shining = self.kindled and 3 or 4, 0
    local dark = burning[most + 1] and burning[most + 1].away or math.huge
    for _, lamp in ipairs(burning) do if lamp.light.intensity > 0 then shining = shining + 1 end end
    for _, lamp in ipairs(burning) do
        local now, full = lamp.light.intensity, lamp.isLit and lamp.full or 0
        -- one too many would put out another: each waits for its place
        if now == 0 and full > 0 and dark > lamp.away then
            shining = shining + 1
            if shining > most then full = 0 end
        end
        -- none comes or goes at once, but when the walk begins
        lamp.light.intensity = now + math.max(-0.4, math.min(full * math.max(0, math.min((dark - lamp.away) / 2, 1)) - now, haste or 0.2))
    end
    Clock.After(0.1, function() self:Shine() end)
end

-- Each lamp that burns gives the land some of its colours back.
function Valley:Tint()
    local setting, burning = self.world:Get(app.WorldSetting).environmentSetting, 0
    for number = 1, LAMPS do if IsLit(number) then burning = burning + 1 end end
    if burning < setting.StageCount then setting:OpenFilterColor(burning) else setting:CloseFilterColor() end
end

-- Degrees from the north, or nothing.
function Valley:Way()
    if self.stick.IsTouching then return self.stick.TouchAngle end
    local x, z = 0, 0
    for _, key in ipairs(keys) do
        if app.Keyboard.IsDown(app.KeyCode[key[1]]) or app.Keyboard.IsDown(app.KeyCode[key[2]]) then
            x, z = x + math.sin(math.rad(key[3])), z + math.cos(math.rad(key[3]))
        end
    end
    if math.abs(x) + math.abs(z) > 0.5 then return math.deg(math.atan(x, z)) end
end

function Valley:Walk()
    if self.isClosed then return end
    local way, seconds, isMoving = not self.strikes and UIManager.Top() == self and self:Way(), math.min(Clock.realNow - self.last, 0.1), false
    self.last = Clock.realNow
    if way then
        local place, step = self.walker.Position, SPEED * seconds
        -- along whatever stands in her way
        local isThere, ground = app.Ground.Nearest({ x = place.x + math.sin(math.rad(way)) * step, y = 0, z = place.z + math.cos(math.rad(way)) * step }, 1)
        if isThere then
            self.walker.Position = ground
            isMoving = math.abs(ground.x - place.x) + math.abs(ground.z - place.z) > step * 0.2
        end
        self.heading = self.heading + ((way - self.heading + 540) % 360 - 180) * math.min(TURN * seconds, 1)
    end
    self.turning.LocalEuler = { x = 0, y = self.heading, z = 0 }
    self:Listen()
    self:FaceFire()
    local state = self.strikes and STRIKE or isMoving and RUN or IDLE
    if state ~= self.state then
        self.animator:SetParameter("state", state)
        self.animator.Speed = state == RUN and HASTE or 1 -- feet that keep up with the road
    end
    self.state = state
    Clock.After(0, function() self:Walk() end)
end

-- The great lantern's flame stands before its glass, from wherever one looks.
function Valley:FaceFire()
    local place, eye = self.fire.Position, app.Camera.Main.Transform.Position
    self.fire.Forward = { x = place.x - eye.x, y = 0, z = place.z - eye.z }
end

function Valley:Listen()
    local x, near = self.walker.Position.x, { rain = self.rain and 1 }
    for _, sound in ipairs(sounds) do
        local inside = math.min(x - sound[2], sound[3] - x)
        if inside > 0 then near[sound[1]] = math.min(inside / BORDER, 1) end
    end
    Sound.Around(near)
end

function Valley:Meet(item, isNear)
    if self.isClosed then return end
    if isNear and item.Name:find("^Lamp") and item.Transform:Find("Lit").Node.Active then return end
    if isNear then self.near = item elseif self.near == item then self.near = nil end
    self.marked.lumobtn_Act.Node.Active = self.near ~= nil
    if not self.near then return end
    local name = self.near.Name:match("_(%w+)$")
    local text = tonumber(name) and "lamp" or name == "mill" and IsLit(LAMP_OF_THE_MILL) and "burning" or name
    self:Write("lumobtn_Act", Texts.Get("valley." .. text))
end

function Valley:OnAct()
    local item = self.near
    if not item then return end
    local here, there = self.walker.Position, item.Transform.Position
    self.heading = math.deg(math.atan(there.x - here.x, there.z - here.z))
    local name = item.Name:match("_(%w+)$")
    if tonumber(name) then return self:LightLamp(item) end
    if doors[name] then return UIManager.Switch(doors[name], { from = name }) end
    if name == "tower" then return UIManager.Open("BossHall") end
    Sound.Play("cast_water")
    self.splashes = (self.splashes or 0) % 3 + 1
    self:Write("lumobtn_Act", Texts.Get("valley.splash" .. self.splashes))
end

-- Tansy strikes her match, a flame leaps up, and its light runs over the ground.
function Valley:LightLamp(lamp)
    local post, number = lamp.Transform, tonumber(lamp.Name:match("%d+"))
    self.strikes, self.kindled = true, self.lamps[#self.lamps - LAMPS + number]
    Keep(number)
    self:Meet(lamp, false)
    Sound.Play("swing")
    Clock.After(0.45, function()
        if self.isClosed then return end
        local fire = post:Find("Kindling").Node
        fire.Active = true
        self:Tint()
        Clock.After(0.5, function() if not self.isClosed then Burn(post) end end)
        Clock.After(2, function()
            self.kindled = nil
            if not self.isClosed then fire.Active = false end
        end)
    end)
    Clock.After(1, function() self.strikes = false end)
end

-- It rains until the next touch, also when that comes before the rain.
function Valley:OnRain()
    local weather = app.GraphicsManager.Instance.CurWeatherSys
    self.isWet = not self.isWet
    if self.rain then
        weather:SwitchWeather(nil)
        self.rain:Destroy()
        self.rain = nil
    end
    if not self.isWet then return end
    Loader.Instance(RAIN, nil, function(rain)
        if self.isClosed or self.rain or not self.isWet then return rain.Node:Destroy() end
        self.rain = rain.Node
        weather:SwitchWeather(self.rain)
    end)
end

function Valley:OnHome() UIManager.Switch("Town") end
function Valley:OnBack() self:OnHome() end

function Valley:OnClose()
    app.WorldItemControl.ConstLuaCallBack, app.WorldTouch.OnDragBegin, app.WorldTouch.OnDragEnd = nil, nil, nil
    Sound.Around {}
    if self.isWet then self:OnRain() end
    if self.tansy then self.tansy.Node:Destroy() end
    if self.world then self.world:Destroy() end
end

return Valley
