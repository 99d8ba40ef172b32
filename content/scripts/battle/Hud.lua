-- What is said in a battle: monsters speak over their heads, and short notices stand in the middle.
local Clock = require "Clock"
local Loader = require "Loader"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Hud = {}
local BUBBLE, SECONDS, DEPTH = "UI/Battle/SpeechBubble", 2.6, 100

function Hud.Tell(text) UIManager.Open("Notice", { text = text }) end

-- The bubble's tail stays at the speaker's head.
local function Follow(bubble, speaker, finish)
    if bubble:IsNull() then return end
    if speaker:IsNull() or Clock.realNow > finish or not speaker.Node.ActiveInScene then return bubble.Node:Destroy() end
    local seen = app.Camera.Main:WorldToScreen((speaker.TopPoint or speaker.Transform).Position)
    bubble.Position = Hud.camera:ScreenToWorld { x = seen.x, y = seen.y + 10, z = DEPTH }
    Clock.After(0, function() Follow(bubble, speaker, finish) end)
end

-- The program calls this for every line that a monster says.
HUDUtilities = {}
function HUDUtilities.ShowHudIDFight(line, _, uid)
    local speaker = app.BattleManager.Inst:GetSceneObject(uid)
    if speaker == nil then return end
    Hud.camera = Hud.camera or app.Scene.Find("UICamera"):Get(app.Camera)
    Loader.Instance(BUBBLE, UIManager.Layer("InfoLayer"), function(bubble)
        Loader.Settle(bubble)
        bubble:Find("Text").Node:Get(app.Label).Text = Texts.Get(line)
        Follow(bubble, speaker, Clock.realNow + SECONDS)
    end)
end

return Hud
