-- Who fights whom, as the server would send it.
local Army = require "Army"
local Tables = require "Tables"

local Muster = {}
-- Several waves must be named on both sides. A single one comes with the stage; only its monsters speak.
local ONE_WAVE, SEVERAL_WAVES = 1, 19
local SOUL_DUEL = 27
-- In a duel both sides make faces: at the start, after the first kill, as winners, as losers.
local FACES = { 4, 3, 1, 2 }
local KINDS = {
    WorldBoss = 5, GuildBoss = 7, RogueLikeBoss = 10, SeasonBoss = 12, Guard = 13, Siege = 16, HeroTry = 21, HeianBenYuan = 24, Standby7 = SOUL_DUEL
}
local BANDS = 12

local function Row(stage) return Tables.Row(app.monster_group_cfg, stage) end

-- A stage that nobody knows has no waves; the program says so.
function Muster.Waves(stage)
    if not Row(stage) then return {} end
    local lists, waves = Row(stage).DefaultDefenserSids, {}
    for i = 0, lists.Length - 1 do waves[i + 1] = Army.List(lists[i]) end
    return waves
end

-- Round the camp fire one small band comes after the other.
function Muster.Bands()
    local bands = {}
    for i = 1, BANDS do bands[i] = { 2010, i % 3 == 0 and 2020 or 2010, i % 4 == 0 and 2010 or 0 } end
    return bands
end

-- In a duel one fights, two wait and three more wait behind them; each has a place of its own.
local function Behind(lists)
    local first, all = 0, {}
    for i, list in ipairs(lists) do
        all[i] = {}
        for place = 1, first do all[i][place] = 0 end
        for place, id in ipairs(list) do all[i][first + place] = id end
        first = first + #list
    end
    return all
end

-- In a duel even the one who has stayed at home is needed.
function Muster.AtHome(heroes)
    local team = {}
    for _, id in ipairs(heroes) do team[id] = true end
    for id in pairs(Army.names) do if not team[id] then return id end end
end

-- The heroes fight every wave. In the camp nobody helps them.
function Muster.Argument(stage, heroes, waves, isCamp)
    if #waves == 0 then return { sid = stage, fight_type = ONE_WAVE } end
    local row, teams = Row(stage), {}
    local kind = KINDS[tostring(row.battle_type)] or #waves > 1 and SEVERAL_WAVES or ONE_WAVE
    for i = 1, #waves do teams[i] = heroes end
    if kind == SOUL_DUEL then
        teams, waves = Behind { { heroes[1] }, { heroes[2], heroes[3] }, { heroes[4], heroes[5], Muster.AtHome(heroes) } }, Behind(waves)
    end
    local faces = kind == SOUL_DUEL and FACES or nil
    return {
        sid = stage, seed = math.random(1, 1000000), fight_type = kind,
        attacker_team = Army.Teams(teams, 1000, { combine_skill = Army.List(row.att_combine), pet_skill = isCamp and {} or Army.List(row.att_pet_skill), expression = faces }),
        defender_team = kind ~= ONE_WAVE and Army.Teams(waves, 2000, { expression = faces }) or nil
    }
end

return Muster
