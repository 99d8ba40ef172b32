-- What has to wait until the fight goes on, or is over. It is not done at all when the battle has been left.
local Clock = require "Clock"

local Pause = {}

local function When(isSo, call)
    if not app.BattleManager.IsBattleRun then return end
    if not isSo() then return Clock.After(0, function() When(isSo, call) end) end
    call()
end

-- In a pause no light comes or goes.
function Pause.WhenTimeGoesOn(call) When(function() return app.Clock.Scale > 0 end, call) end
function Pause.WhenItGoesOn(call) When(function() return not app.BattleManager.Inst.Pause end, call) end
function Pause.WhenItIsOver(call) When(function() return app.BattleManager.Inst.Scene.Battle.BattleOver end, call) end

return Pause
