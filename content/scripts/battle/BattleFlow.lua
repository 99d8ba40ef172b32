-- A battle from the line-up to its result. The program runs it and tells each step through its hooks.
local Army = require "Army"
local Clock = require "Clock"
local Loader = require "Loader"
local Sound = require "Sound"
local UIManager = require "UIManager"

local BattleFlow = {}
local VIEW, WAVES_FROM_BOTH_SIDES, VICTORY_SECONDS = "UI/Battle/BattleView", 19, 2
local JOINT_SKILLS, PETS = { 90001, 90002, 90003 }, { 90011, 90012 }
local last, result, leaving, roles

local function Controller() return app.BattleManager.Inst end

-- The heroes fight every wave of the stage.
local function Argument(stage, heroes)
    local row = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.monster_group_cfg, stage)
    local waves, teams = {}, {}
    for i = 0, row.DefaultDefenserSids.Length - 1 do
        waves[i + 1], teams[i + 1] = Army.List(row.DefaultDefenserSids[i]), heroes
    end
    return {
        sid = stage, seed = math.random(1, 1000000), fight_type = WAVES_FROM_BOTH_SIDES,
        attacker_team = Army.Teams(teams, 1000, { combine_skill = JOINT_SKILLS, pet_skill = PETS }), defender_team = Army.Teams(waves, 2000)
    }
end

function BattleFlow.Begin(stage, heroes)
    last = { stage = stage, heroes = heroes }
    BattleFlow.Start(Argument(stage, heroes), 0)
end

-- The controller goes a moment after it has been told that the scripts are done.
local function After(call)
    if app.BattleManager.IsBattleRun then return Clock.After(0.1, function() After(call) end) end
    call()
end

local function Close(call)
    UIManager.Switch("BattleWait", nil, function()
        if leaving then leaving() end
        leaving = nil
        After(call)
    end)
end

function BattleFlow.Again() Close(function() BattleFlow.Begin(last.stage, last.heroes) end) end

-- The same fight once more, as it was.
function BattleFlow.Replay() Close(function() BattleFlow.Start(nil, 1) end) end

function BattleFlow.Leave() Close(function() UIManager.Switch("Town") end) end

-- The figures of the first wave wait below one node: the program takes them from there.
local function Gather(argument, done)
    if not roles then
        roles = app.Node("Roles")
        roles.Active = false
    end
    Controller():SetRolePool(roles)
    local missing = 1
    local function Arrived()
        missing = missing - 1
        if missing == 0 then done() end
    end
    for pool, side in pairs { AtkRole = argument.attacker_team[1], DefRole = argument.defender_team[1] } do
        for _, fighter in ipairs(side.fights) do
            local path = Army.Figure(fighter.sid)
            missing = missing + 1
            app.FPoolManager.Instance:LoadObjectFromPool(path, roles.Transform, function(_, role)
                role.Node.Name = path:match("[^/]+$")
                Arrived()
            end, pool, false)
        end
    end
    Arrived()
end

function BattleFlow.Start(argument, record)
    if argument then result = nil end
    UIManager.Switch("BattleWait", nil, function()
        Loader.Instance(VIEW, UIManager.Layer("NormalLayer"), function(view)
            Loader.Fill(view)
            view.Node.Name = "BattleView"
            local function Begin() Controller():Init(nil, 1, true, record, 0, 0, "", 0) end
            if argument then
                Controller():SetArgData(argument)
                return Gather(argument, Begin)
            end
            Controller():AddLuaNetMsg(last.stage)
            Begin()
        end)
    end)
end

-- Everything is there: for the first wave, or for the next one.
local function Loaded(part)
    if Controller().IsBegin then return Clock.After(0, function() Controller():OnStartNextFight() end) end
    Clock.After(0, function()
        UIManager.Close("BattleWait")
        Sound.Music("battle")
        Controller():SetBattleStart()
        Controller():ShowBattleTeam()
    end)
end

local function BringRole(order)
    app.FPoolManager.Instance:LoadObjectFromPool(order.path, order.parent, function(_, role) order.callback(role) end, order.poolName, false)
end

local function Finished(table)
    result = { isWon = table.winner[1], seconds = table.fight_time // 1000, stars = table.winner[1] and 3 or 0 }
    Clock.After(VICTORY_SECONDS, function() app.BattleManager.ShowFightPoseEnd() end)
end

local names = { [1010] = "Tansy", [1020] = "Osk", [1030] = "Pell", [1040] = "Merrin", [1050] = "Fenn", [1060] = "Ibbet" }

local function Deeds()
    local fighters, report = {}, Controller():GetStatisticsNormal()
    for _, team in pairs(report and report.FighterInfo or {}) do
        for _, hero in ipairs(team.Attacker) do
            local row = fighters[hero.Sid] or { name = names[hero.Sid], damage = 0, taken = 0, healed = 0 }
            row.damage, row.taken, row.healed = row.damage + hero.DmgOut, row.taken + hero.DmgIn, row.healed + hero.HpRecover
            fighters[hero.Sid] = row
        end
    end
    local rows = {}
    for _, row in pairs(fighters) do if row.name then rows[#rows + 1] = row end end
    table.sort(rows, function(a, b) return a.damage > b.damage end)
    return rows
end

local function Over(_, done)
    local shown = result or { isWon = true, seconds = 0 }
    shown.fighters = Deeds()
    Sound.Music("town")
    leaving = function() done() end
    UIManager.Open("Result", shown)
end

function BattleFlow.Hooks()
    local manager = app.BattleManager
    return {
        { manager, "CallLuaProgress", Loaded },
        { manager, "CallLuaGetBattleRole", BringRole },
        { manager, "CallLuaFightResult", Finished },
        { manager, "CallLuaFightAllEnd", Over },
        { manager, "CallLuaCSBattleAudio", function(order) app.GameAudioManager.Inst:PlaySoundWithConfigID(order.sid) end },
        { manager, "CallLuaCSBattleExitClick", function()
            Controller():Destroy()
            BattleFlow.Leave()
        end },
        { manager, "CallLuaCSBattleReopenClick", function()
            Controller():Destroy()
            BattleFlow.Again()
        end },
    }
end

return BattleFlow
