-- How a fight came out.
local Army = require "Army"
local Tables = require "Tables"

local Outcome = {}
local KILLS_OF_A_GUARD = 35

function Outcome.KillsToWin()
    return Tables.Row(app.battle_define_cfg, KILLS_OF_A_GUARD).Value:match("#(%d+)")
end

-- The program calls some fights won however they end. A guard has to chase off its number; all others have to put out
-- their foes, and only a boss who never goes out is held off until the time is up. Each wave has a winner of its own.
function Outcome.IsWon(fight)
    if fight.kill_num then return fight.kill_num >= tonumber(Outcome.KillsToWin()) end
    local scene = app.BattleManager.Inst.Scene
    if not scene.Battle.Defenders.IsAllDead and (scene.Battle.Attackers.IsAllDead or not scene:IsInfiniteHpBossBattle()) then return false end
    local waves = fight.multiplyWinner or fight.winner
    for _, isWon in ipairs(waves) do
        if not isWon then return false end
    end
    return true
end

-- The guild's boss drops them, also while the rest of a fight is skipped.
function Outcome.Chests() return app.BattleManager.Inst.Scene.Statistics.Chests end

-- Of the heroes who fought the last wave, without those whom they called.
function Outcome.WentOut(fight)
    local count = 0
    for card, hero in pairs(fight.AttackerInfo or {}) do
        if Army.names[card * 10] and hero.Hp <= 0 then count = count + 1 end
    end
    return count
end

-- What two heroes do together counts half for each; one who is there without the other has all of it.
local function Share(skill, byHero)
    local row, authors = Tables.Row(app.battle_skill_cfg, Tables.Row(app.card_skills_cfg, skill.Sid).skills[0]), {}
    for _, card in ipairs { row.CombineM, row.CombineG } do authors[#authors + 1] = byHero[card * 10] end
    for _, author in ipairs(authors) do
        author.damage, author.healed = author.damage + skill.DmgOut // #authors, author.healed + skill.HpRecover // #authors
    end
end

-- Who has done how much, over all waves.
function Outcome.Ranking()
    local byHero, rows, report = {}, {}, app.BattleManager.Inst:GetStatisticsNormal()
    for _, wave in pairs(report and report.FighterInfo or {}) do
        for _, hero in ipairs(wave.Attacker) do
            local row = byHero[hero.Sid]
            if not row and Army.names[hero.Sid] then
                row = { head = Army.Head(hero.Sid), damage = 0, taken = 0, healed = 0 }
                byHero[hero.Sid], rows[#rows + 1] = row, row
            end
            if row then row.damage, row.taken, row.healed = row.damage + hero.DmgOut, row.taken + hero.DmgIn, row.healed + hero.HpRecover end
        end
        for _, skill in ipairs(wave.AtkCombineSkills[1] or {}) do Share(skill, byHero) end
    end
    table.sort(rows, function(a, b) return a.damage > b.damage end)
    return rows
end

return Outcome
