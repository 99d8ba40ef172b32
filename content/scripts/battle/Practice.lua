-- Fights the first stage without a picture. The same line-up always fights the same fight.
local UIManager = require "UIManager"

local Practice = { stage = 3001 }
local names = { [1010] = "Tansy", [1020] = "Osk", [1030] = "Pell", [1040] = "Merrin", [1050] = "Fenn", [1060] = "Ibbet" }

function Practice.Fight()
    local stage = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.monster_group_cfg, Practice.stage)
    app.BattleStatisticsManager.Inst:GetTestBattleReport(
        Practice.stage, stage.DefaultAttackerSids, stage.DefaultDefenserSids, function(report) Practice.Show(report) end)
end

function Practice.Show(report)
    local result, fighters = report.result, {}
    for _, hero in ipairs(report.FighterInfo[1].Attacker) do
        fighters[#fighters + 1] = { name = names[hero.Sid], damage = hero.DmgOut, taken = hero.DmgIn, healed = hero.HpRecover }
    end
    UIManager.Open("Result", {
        isWon = result.winner[1], seconds = result.fight_time // 1000, frames = result.frame, fighters = fighters, again = Practice.Fight
    })
end

return Practice
