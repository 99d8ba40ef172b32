-- What is said in a battle: monsters speak over their heads, lessons point at what they mean, and short notices stand in the middle.
local Clock = require "Clock"
local Loader = require "Loader"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Hud = {}
local BUBBLE, SECONDS, DEPTH = "UI/Battle/SpeechBubble", 2.6, 100
local WIDEST, MARGIN_X, MARGIN_Y, TAIL, RIGHT_EDGE, PANELS, CARD = 300, 44, 40, 34, 300, 170, 156

-- The newest notice is the one that counts.
function Hud.Tell(text, seconds)
    UIManager.Close("Notice")
    UIManager.Open("Notice", { text = text, seconds = seconds })
end

-- A bubble as large as its words, on one of the battle's own layers.
local function Say(text, layer, done)
    Loader.Instance(BUBBLE, UIManager.Layer("NormalLayer"):Find("BattleView/" .. layer), function(bubble)
        Loader.Settle(bubble)
        local label = bubble:Find("Text").Node:Get(app.Label)
        label.Text = text
        local width = math.min(label.PreferredWidth, WIDEST) + MARGIN_X
        bubble.SizeDelta = { x = width, y = 0 }
        bubble.SizeDelta = { x = width, y = label.PreferredHeight + MARGIN_Y }
        bubble.Pivot = { x = TAIL / width, y = 0 }
        done(bubble)
    end)
end

local function UiCamera()
    Hud.camera = Hud.camera or app.Scene.Find("UICamera"):Get(app.Camera)
    return Hud.camera
end

-- From a place before the battle's camera to the same place of the interface.
local function OnScreen(place, lift)
    local seen = app.Camera.Main:WorldToScreen(place)
    return UiCamera():ScreenToWorld { x = seen.x, y = seen.y + lift, z = DEPTH }
end

-- Words are read in real time, however fast the fight goes. While it stands still, they wait.
local function Passed(since) return app.Clock.Scale > 0 and not app.BattleManager.Inst.Pause and Clock.realNow - since or 0 end

-- The bubble's tail stays at the speaker's head.
local function Follow(bubble, speaker, left, last)
    if bubble:IsNull() then return end
    left, last = left - Passed(last), Clock.realNow
    if speaker:IsNull() or left < 0 or not speaker.Node.ActiveInScene then return bubble.Node:Destroy() end
    bubble.Position = OnScreen((speaker.TopPoint or speaker.Transform).Position, 10)
    -- whoever is too tall speaks below the panels on top
    local place, highest = bubble.AnchoredPosition, bubble.Parent.Rect.height / 2 - PANELS - bubble.SizeDelta.y
    if place.y > highest then bubble.AnchoredPosition = { x = place.x, y = highest } end
    Clock.After(0, function() Follow(bubble, speaker, left, last) end)
end

-- What each monster has said last.
local said = {}

-- The program calls this for every line that a monster says, one at a time. It is read above the numbers, and goes with them.
HUDUtilities = {}
function HUDUtilities.ShowHudIDFight(line, _, uid)
    local speaker = app.BattleManager.Inst:GetSceneObject(uid)
    if speaker == nil then return end
    Say(Texts.Get(line), "TipsRoots/BreakBar", function(bubble)
        if said[uid] and not said[uid]:IsNull() then said[uid].Node:Destroy() end
        said[uid] = bubble
        Follow(bubble, speaker, SECONDS, Clock.realNow)
    end)
end

-- A lesson stands over what it speaks of, as long as that is there, and tells how long that was.
function Hud.Point(at, isCard, text, seconds, isThere, done)
    local stood, last = 0, Clock.realNow
    Say(text, "UIRoot", function(bubble)
        local function Stay()
            if bubble:IsNull() then return end
            stood, last = stood + Passed(last), Clock.realNow
            if stood < seconds and isThere() then return Clock.After(0.2, Stay) end
            bubble.Node:Destroy()
            done(stood)
        end
        -- the heroes' cards stand in the world
        bubble.Position = isCard and OnScreen(at.Position, 0) or at.Position
        local place = bubble.AnchoredPosition
        bubble.AnchoredPosition = { x = place.x, y = place.y + (isCard and CARD or at.SizeDelta.y) / 2 }
        -- at the right edge it speaks to the left
        if place.x > RIGHT_EDGE then
            bubble.LocalScale, bubble:Find("Text").LocalScale = { x = -1, y = 1, z = 1 }, { x = -1, y = 1, z = 1 }
        end
        Stay()
    end)
end

return Hud
