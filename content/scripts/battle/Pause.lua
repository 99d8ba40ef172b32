-- What has to wait until the fight goes on, or is over. It is not done at all when the battle has been left.
local Clock = require "Clock"

local Pause = {}

local function IsOver()
    local scene = app.BattleManager.Inst.Scene
    return scene == nil or scene.Battle.BattleOver
end

local function When(isSo, call)
    if not app.BattleManager.IsBattleRun then return end
    if not isSo() then return Clock.Late(function() When(isSo, call) end) end
    call()
end

-- In a pause no light comes or goes.
function Pause.WhenTimeGoesOn(call) When(function() return app.Clock.Scale > 0 end, call) end
function Pause.WhenTimeHasPassed(seconds, call)
    local due = Clock.now + seconds
    When(function() return Clock.now >= due and app.Clock.Scale > 0 end, call)
end
function Pause.WhenItGoesOn(call) When(function() return not app.BattleManager.Inst.Pause end, call) end
function Pause.WhenItIsOver(call) When(IsOver, call) end

-- After a great skill that holds the fight, its blow in the dark, and the banner of a wave. Never, when the fight is over by then.
function Pause.WhenOneMayAct(call)
    local function IsHeld()
        local battle = app.BattleManager.Inst
        return battle.Pause or battle.DisableClick or battle.Scene.Battle:IsInStillFrame()
    end
    When(function() return IsOver() or not IsHeld() end, function() if not IsOver() then call() end end)
end

return Pause
