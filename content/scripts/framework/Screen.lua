-- What all screens have in common. A screen is `local Town = Screen.New()` with the methods it needs.
local Clock = require "Clock"
local Purse = require "Purse"
local Sound = require "Sound"

local Screen = { layer = "NormalLayer", grows = false }
Screen.__index = Screen

-- Windows that show the blurred world or wait for it. They share one picture.
local blurred = {}

function Screen.New(fields) return setmetatable(fields or {}, Screen) end

function Screen:OnOpen() end
function Screen:OnClose() end
function Screen:OnBack() self:Close() end

-- The town tells anew who waits there. Whoever was sent by another screen goes back to it, and finds it as it was before.
function Screen:Close()
    Sound.Play("ui_close")
    local screens = require "UIManager"
    screens.Close(self.name)
    if self.arguments.back then return screens.Open(self.arguments.back, self.arguments.before) end
    local town = screens.Find("Town")
    if town and town.node then town:Refresh() end
    -- it was the first page
    if screens.IsEmpty() and not app.BattleManager.IsBattleRun then screens.Open("Town") end
end

-- The next window takes this one's place once it is there. Until then nothing else can be pressed.
function Screen:LeadTo(name, arguments)
    local screens = require "UIManager"
    screens.Open(name, arguments, function() screens.Close(self.name) end).isNext = true
end

-- Windows grow a little as they come, and the world behind them is a blurred picture.
function Screen:Appear()
    if not self.grows then return end
    self:Blur()
    local window = self.marked.rect_Window
    window.LocalScale = { x = 0.92, y = 0.92, z = 1 }
    app.TransformTweens.Scale(window, { x = 1, y = 1, z = 1 }, 0.18)
end

function Screen:Blur()
    if not self.marked.obj_Blur then return end
    for other in pairs(blurred) do
        if other.marked.obj_Blur.Active then self.marked.obj_Blur.Active = true end
    end
    blurred[self] = true
    app.GraphicsManager.Instance:CaptureFrameAndBlur(function()
        if blurred[self] then self.marked.obj_Blur.Active = true end
    end)
end

function Screen:Unblur()
    if not blurred[self] then return end
    self.marked.obj_Blur.Active = false
    blurred[self] = nil
    if next(blurred) then return end
    app.GraphicsManager.Instance:ReleaseRenderTexture()
end

-- Narrow windows see as much of its world as wide ones, also when the player changes them.
function Screen:Widen(camera)
    camera = camera.Node:Get(app.Camera)
    if not self.resized then
        -- The launcher measures a changed window in the next frame.
        self.resized = function() Clock.After(0.1, function() self.Adapt() end) end
        app.Screen.add_Changed(self.resized)
    end
    local view = camera.FieldOfView
    self.Adapt = function() if not camera:IsNull() then camera.FieldOfView = view * app.Launcher.Inst.FovScale end end
    self.Adapt()
end

-- A screen with a purse lets its number run after what is in it.
function Screen:CountCoins()
    if self.isClosed then return end
    local left = Purse.Coins() - (self.coins or Purse.Coins())
    if left ~= 0 or not self.coins then
        self.coins = Purse.Coins() - (left > 0 and left * 4 // 5 or -(-left * 4 // 5))
        self:Say("text_Coins", Purse.Written(self.coins))
    end
    Clock.After(0.03, function() self:CountCoins() end)
end

-- A cell that is used again keeps its one handler and does what it was told last.
function Screen:WhenPressed(node, call)
    self.presses = self.presses or {}
    local presses, id = self.presses, node.InstanceId
    if not presses[id] then node:Get(app.LumoButton).Clicked:Add(function() if require("UIManager").IsMeant(self) then presses[id]() end end) end
    presses[id] = call
end

function Screen:Clicked(key, component, isOn)
    local name = key:match("_(.+)$")
    if name == "Close" then return self:Close() end
    local answer = self["On" .. name]
    if answer then answer(self, isOn, component) end
end

function Screen:Say(key, text) self.marked[key].Text = text end
-- On a button or a sign.
function Screen:Write(key, text) self.marked[key].Transform:Find("Text").Node:Get(app.Label).Text = text end
function Screen:Show(key, isShown) self.marked[key].Active = isShown end

return Screen
