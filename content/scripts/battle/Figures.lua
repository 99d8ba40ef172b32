-- What clips tell: a figure's steps, the moment when its wick goes out, and the one in which a joint skill is heard.
local Clock = require "Clock"
local Loader = require "Loader"
local Sound = require "Sound"
local Tables = require "Tables"

local Figures = {}
-- More than these within a breath are a crowd, and a crowd makes no steps.
local CROWD, BREATH, STEP_VOLUME = 3, 0.4, 0.5
local OUT, JOINT_VOLUME = 40119, 0.7
local steps = {}

-- When each of them last put down a foot.
local function IsCrowd()
    local count = 0
    for id, at in pairs(steps) do
        if Clock.realNow - at > BREATH then steps[id] = nil else count = count + 1 end
    end
    return count > CROWD
end

local function Step(id)
    steps[id] = Clock.realNow
    if not IsCrowd() then Sound.Play("step", 0.9 + math.random() * 0.2, STEP_VOLUME) end
end

-- The smoke stays where the figure went out.
local function GoOut(id)
    local battle = app.BattleManager.Inst
    local look = Tables.Row(app.base_effect_view_cfg, OUT)
    Sound.Blow(look.Sound)
    if not battle or not battle.FighterRoot then return end
    local told = battle.FighterRoot:GetAll(app.AnimationEvents, app.Reach.Below)
    for i = 0, told.Length - 1 do
        local figure = told[i].Node
        if figure.InstanceId == id then
            local place = figure.Transform:Find("root/body/" .. look.EffNodeSelf).Position
            return Loader.Instance(look.EffPath[0], battle.EffectRoot.Transform, function(smoke)
                Loader.Settle(smoke)
                smoke.Position = place
                app.GameUtility.DelayRun(battle, look.RemoveDelayTime, function() if not smoke:IsNull() then smoke.Node:Destroy() end end)
            end)
        end
    end
end

local answers = { step = Step, out = GoOut }

function Figures.Told(key, id)
    local sound = tonumber(key:match("^sound (%d+)$"))
    if sound then return Sound.Blow(sound, JOINT_VOLUME) end
    if answers[key] then answers[key](id) end
end

return Figures
