-- A battle from the line-up to its result. The program runs it and tells each step through its hooks.
local Advice = require "Advice"
local Army = require "Army"
local Clock = require "Clock"
local Deeds = require "Deeds"
local Feast = require "Feast"
local Goals = require "Goals"
local Guests = require "Guests"
local Guide = require "Guide"
local Hud = require "Hud"
local Loader = require "Loader"
local Places = require "Places"
local Save = require "Save"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"

local BattleFlow = {}
local VIEW, VICTORY_SECONDS = "UI/Battle/BattleView", 2
-- How long the banner hangs over the court while both sides run in.
local ENTRANCE_SECONDS = 1.3
-- After a wave the victors stand for a moment; then it gets dark, and the next wave comes out of the dark.
local CHEER_SECONDS, DUSK_SECONDS, DUSK = 1.1, 0.3, { r = 0.07, g = 0.08, b = 0.16, a = 1 }
-- Several waves must be named on both sides. A single one comes with the stage; only its monsters speak.
local ONE_WAVE, SEVERAL_WAVES = 1, 19
local SOUL_DUEL = 27
-- In a duel both sides make faces: at the start, after the first kill, as winners, as losers.
local FACES = { 4, 3, 1, 2 }
local KINDS = {
    WorldBoss = 5, GuildBoss = 7, RogueLikeBoss = 10, SeasonBoss = 12, Guard = 13, Siege = 16, HeroTry = 21, HeianBenYuan = 24, Standby7 = SOUL_DUEL
}
-- To skip one of these is to lose it.
local UNSKIPPABLE = { Guard = true, TryPlay = true, SoulDuel = true }
local JOINT_SKILLS_BY_THEMSELVES, JOINT_BANNER_SOUND, ALL_SPEEDS, KILLS_OF_A_GUARD = 67, 2035, 1, 35
local PRACTICE_POST, FRAMES_A_SECOND = 3014, 30
local CAMP, BANDS, TEAM, TANSY = 3001, 12, 5, 1010

-- The stage and the heroes of the present battle, its result, the call that ends it, and the figures that wait for it.
local stage, heroes, result, finish, roles
-- How often the heroes have joined their skills, and which wave they fight.
local joined, wave = 0, 1
local isCamp, isRestarting = false, false

local function Controller() return app.BattleManager.Inst end

local function Config(class, id) return app.TamselCore.ConfigManager.Instance:GetConfigFromDic(class, id) end
local function Row() return Config(app.monster_group_cfg, stage) end

-- Round the camp fire one small band comes after the other. A stage that nobody knows has no waves; the program says so.
local function Waves()
    if isCamp then
        local bands = {}
        for i = 1, BANDS do bands[i] = { 2010, i % 3 == 0 and 2020 or 2010, i % 4 == 0 and 2010 or 0 } end
        return bands
    end
    if not Row() then return {} end
    local lists, waves = Row().DefaultDefenserSids, {}
    for i = 0, lists.Length - 1 do waves[i + 1] = Army.List(lists[i]) end
    return waves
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
local function AtHome()
    local team = {}
    for _, id in ipairs(heroes) do team[id] = true end
    for id in pairs(Army.names) do if not team[id] then return id end end
end

-- The heroes fight every wave.
local function Argument(waves)
    if #waves == 0 then return { sid = stage, fight_type = ONE_WAVE } end
    local kind, teams = KINDS[tostring(Row().battle_type)] or #waves > 1 and SEVERAL_WAVES or ONE_WAVE, {}
    for i = 1, #waves do teams[i] = heroes end
    if kind == SOUL_DUEL then
        teams, waves = Behind { { heroes[1] }, { heroes[2], heroes[3] }, { heroes[4], heroes[5], AtHome() } }, Behind(waves)
    end
    local faces = kind == SOUL_DUEL and FACES or nil
    return {
        sid = stage, seed = math.random(1, 1000000), fight_type = kind,
        attacker_team = Army.Teams(teams, 1000, { combine_skill = Army.List(Row().att_combine), pet_skill = isCamp and {} or Army.List(Row().att_pet_skill), expression = faces }),
        defender_team = kind ~= ONE_WAVE and Army.Teams(waves, 2000, { expression = faces }) or nil
    }
end

-- The figures of the first wave stand ready below one node, from which the program takes them.
local function Gather(sides, done)
    if not roles then
        roles = app.Node("Roles")
        roles.Active = false
    end
    Controller():SetRolePool(roles)
    local missing, all, wait = 1, 1, UIManager.Find("BattleWait")
    local function Arrived()
        missing = missing - 1
        if wait then wait:SetProgress(1 - missing / all) end
        if missing == 0 then done() end
    end
    for pool, side in pairs(sides) do
        for _, id in ipairs(side) do
            if id > 0 then
                local path = Army.Figure(id)
                missing, all = missing + 1, all + 1
                app.FPoolManager.Instance:LoadObjectFromPool(path, roles.Transform, function(_, role)
                    role.Node.Name = path:match("[^/]+$")
                    Arrived()
                end, pool, false)
            end
        end
    end
    Arrived()
end

local function PlaceInterface(done)
    Loader.Instance(VIEW, UIManager.Layer("NormalLayer"), function(view)
        Loader.Fill(view)
        view.Node.Name = "BattleView"
        done()
    end)
end

local function Prepare(done)
    UIManager.Switch("BattleWait", nil, function(wait)
        if not Row() then return PlaceInterface(done) end
        local place = Row().ScenePath
        wait:Hang(Places.Pictures(place))
        Places.Reach(place, function(part) wait:SetProgress(part) end, function() PlaceInterface(done) end,
            function() UIManager.Switch("Town", { seen = function() UIManager.Open("StageMap") end }) end)
    end)
end

local function KillsToWin() return Config(app.battle_define_cfg, KILLS_OF_A_GUARD).Value:match("#(%d+)") end

-- A guard is told how many it still has to chase off; the program counts.
local function Task() return tostring(Row().battle_type) == "Guard" and Texts.Get("battle.guard") .. KillsToWin() or "" end

local function Start(record)
    joined, wave, isRestarting = 0, 1, false
    Controller():SetExSpeedIndex(ALL_SPEEDS)
    Controller():Init(nil, 1, true, record, 0, 0, Task(), 0)
end

function BattleFlow.Begin(newStage, newHeroes, forCamp)
    stage, heroes, result, isCamp = newStage, newHeroes, nil, forCamp == true
    Prepare(function()
        local waves = Waves()
        Controller():SetArgData(Argument(waves))
        Gather({ AtkRole = heroes, DefRole = waves[1] }, function() Start(0) end)
    end)
end

-- The controller goes a moment after it has heard that the scripts are done with the battle.
local function Close(call)
    Feast.Forget()
    local function Wait()
        if app.BattleManager.IsBattleRun then return Clock.After(0.1, Wait) end
        call()
    end
    UIManager.Switch("BattleWait", nil, function()
        app.GraphicsManager.Instance.Effect:ClearFade()
        Guests.Leave()
        if finish then finish() end
        finish = nil
        Wait()
    end)
end

-- A battle that nobody has to win; the screen IdleCamp lies over it.
function BattleFlow.Camp() BattleFlow.Begin(CAMP, { table.unpack(Army.Order(), 1, TEAM) }, true) end

-- One hero, two warders of straw, and all the time in the world.
function BattleFlow.Practise() BattleFlow.Begin(PRACTICE_POST, { TANSY }) end

function BattleFlow.Again() Close(function() BattleFlow.Begin(stage, heroes) end) end

function BattleFlow.Leave() Close(function() UIManager.Switch("Town") end) end

-- To the road of lamps, where the one that was won begins to burn.
function BattleFlow.GoOn()
    Close(function() UIManager.Switch("Town", { seen = function() UIManager.Open("StageMap", { lit = stage }) end }) end)
end

-- The last fight once more, as it was.
function BattleFlow.Replay()
    Close(function()
        Prepare(function()
            Controller():AddLuaNetMsg(stage)
            Start(1)
        end)
    end)
end

-- The faces of those who stand against the player, at the edge of the picture. In a duel they change too often.
local function ShowFoes()
    if Controller().Scene:IsSoulDuelBattle() then return end
    local foes = UIManager.Layer("NormalLayer"):Find("BattleView/UIRoot/CommRoots/Foes").Node
    local faces = foes.Transform:Find("Vertical")
    for i = faces.ChildCount - 1, 0, -1 do faces:Child(i).Node:DestroyNow() end
    local list = foes:GetOrAdd(app.AttackGroupView)
    list:SetData(Controller().Scene.Battle.Defenders)
    list:ActionBegin()
    list.BindGroupItem.Node.Active = true
end

-- Both sides run in below a banner. Nothing can be pressed until they stand.
local function Enter(words, done)
    local battle, view = Controller(), Controller().View
    local banner, buttons = view.Transform:Find("BattleStart"), view.Transform:Find("UIRoot/CommRoots/Content").Node
    banner:Find("Text").Node:Get(app.LumoText).Text = words
    banner.Node.Active, buttons.Active, battle.DisableClick = true, false, true
    view:EntranceFighterRun()
    Clock.After(ENTRANCE_SECONDS, function()
        if battle:IsNull() then return end
        banner.Node.Active, buttons.Active, battle.DisableClick = false, true, false
        done()
    end)
end

local function Effect() return app.GraphicsManager.Instance.Effect end

-- Not at all when the battle has been left.
local function When(isSo, call)
    if not app.BattleManager.IsBattleRun then return end
    if not isSo() then return Clock.After(0, function() When(isSo, call) end) end
    call()
end

-- In a pause no light comes or goes.
local function WhenTimeGoesOn(call) When(function() return app.Clock.Scale > 0 end, call) end
local function WhenItGoesOn(call) When(function() return not Controller().Pause end, call) end

-- Too late when the next wave is already coming in.
local function Darken(former)
    if wave ~= former or not Controller().Scene.Battle.WaitNextBattle then return end
    Controller().DisableClick = true -- nobody finds his way in the dark; the next wave takes it back
    Effect():FadeOut(DUSK, DUSK_SECONDS / app.Clock.Scale, false, nil)
end

-- The program puts the plain pictures of the heroes on the banners, for each wave anew.
local function DressBanners()
    local layer = app.Launcher.Inst.TopUIRoot.Transform:Find("TopLayer")
    for i = 0, layer.ChildCount - 1 do
        for number = 1, 2 do
            local at = layer:Child(i):Find(("Role/ui_jn_pic_role%dNode/ui_jn_pic_role0%d"):format(number, number))
            local picture = at and at.Node:Get(app.LumoRawImage)
            local card = picture and picture.CurrentPath:match("/Banner/(%d+)$")
            local dressed = card and Army.Dressed(math.tointeger(card) * 10, picture.CurrentPath)
            if dressed and dressed ~= picture.CurrentPath then
                picture.Alpha = 0 -- nobody sees the plain one meanwhile
                picture:LoadImage(dressed)
            end
        end
    end
end

local function WatchWave(battle)
    if battle:IsNull() or battle.Scene == nil or battle.Scene.Battle.BattleOver then return end
    if battle.Scene.Battle.WaitNextBattle then
        local former = wave
        return Clock.After(CHEER_SECONDS / math.max(app.Clock.Scale, 1), function() WhenTimeGoesOn(function() Darken(former) end) end)
    end
    DressBanners()
    Clock.After(0.1, function() WatchWave(battle) end)
end

local function EnterCamp()
    Controller():ShowBattleTeam()
    for _, part in ipairs { "CommRoots", "SkillsRoots" } do Controller().View.Transform:Find("UIRoot/" .. part).Node.Active = false end
    UIManager.Open("IdleCamp")
end

local function EnterFirst()
    local view = Controller().View
    view:EntranceCameraInit(app.GraphicsManager.Instance.MainCamera)
    view:EntranceCameraMove()
    -- the cards stand before the camera, so they come when it has arrived
    Controller().BattleUsualRoot.Active, view.UiRoot.Node.Active = false, false
    Controller():ShowSkipBattleBtn(not UNSKIPPABLE[tostring(Row().GroupType)] and stage ~= PRACTICE_POST, 0)
    Enter(Texts.Get("battle.start"), function()
        Controller().BattleUsualRoot.Active = true
        Controller():ShowBattleTeam()
        ShowFoes()
        Guide.Watch(heroes)
        WatchWave(Controller())
        if stage == PRACTICE_POST then
            require("PracticePost").Watch(true)
            UIManager.Open("PracticePost", { parent = view.Transform:Find("UIRoot/CommRoots") })
        end
    end)
end

local function EnterNext()
    wave = wave + 1
    -- the numbers of the last blows would hang over a court of others
    local tips = Controller().View.TipsView
    tips:SetDamageBarActive(false)
    ShowFoes()
    Effect():FadeIn(DUSK, DUSK_SECONDS, false, nil)
    Enter(Texts.Get("battle.wave", { wave }), function()
        tips:SetDamageBarActive(true)
        Controller():OnStartNextFight()
        WatchWave(Controller())
    end)
end

-- Everything is there: for the first wave, or for a further one.
local function Loaded()
    if Controller().IsBegin then
        return Clock.After(0, function()
            if not isCamp then return WhenTimeGoesOn(EnterNext) end
            Controller():OnStartNextFight()
            UIManager.Find("IdleCamp"):Follow()
        end)
    end
    Clock.After(0, function()
        UIManager.Close("BattleWait")
        if isCamp then Sound.Music("town") else Sound.Piece(Row().audio) end
        Controller():SetBattleStart()
        if isCamp then EnterCamp() else EnterFirst() end
    end)
end

-- Only the player's own joint skills have a banner, and each banner its sound.
local function Sounded(order)
    local isBanner = order.sid == JOINT_BANNER_SOUND
    if isBanner then
        joined = joined + 1
        DressBanners()
    end
    Sound.Blow(order.sid, isBanner and 1)
end

-- The fair has its spectators, the night camp its fire.
local function Audience()
    if isCamp then return Guests.Fire() end
    if not Row().ScenePath:find("GrandFair") then return end
    local fighting = {}
    for i, id in ipairs(heroes) do fighting[i] = Army.names[id] end
    if Controller().Scene:IsSoulDuelBattle() then fighting[#fighting + 1] = Army.names[AtHome()] end
    Guests.Watch(fighting)
end

local function BringRole(order)
    app.FPoolManager.Instance:LoadObjectFromPool(order.path, order.parent, function(_, role) order.callback(role) end, order.poolName, false)
end

-- The program calls some fights won however they end. A guard has to chase off its number, and nobody has won who went
-- out before the foes. A fight of several waves has a winner for each.
local function IsWon(fight)
    if fight.kill_num then return fight.kill_num >= tonumber(KillsToWin()) end
    local battle = Controller().Scene.Battle
    if battle.Attackers.IsAllDead and not battle.Defenders.IsAllDead then return false end
    local waves = fight.multiplyWinner or fight.winner
    for _, isWon in ipairs(waves) do
        if not isWon then return false end
    end
    return true
end

-- Of the heroes who fought the last wave, without those whom they called.
local function WentOut(fight)
    local count = 0
    for card, hero in pairs(fight.AttackerInfo or {}) do
        if Army.names[card * 10] and hero.Hp <= 0 then count = count + 1 end
    end
    return count
end

local function Decided(fight)
    local battle = Controller()
    local function EndPose() app.BattleManager.ShowFightPoseEnd() end
    if isCamp or stage == PRACTICE_POST then return Clock.After(VICTORY_SECONDS, EndPose) end
    result = { isWon = IsWon(fight), seconds = fight.frame // FRAMES_A_SECOND, out = WentOut(fight), joined = joined }
    result.goals = Goals.Judge(stage, result)
    if result.isWon then
        Deeds.Done("won")
        Save.Set("won" .. stage, 1)
    else
        result.advice = Advice.After({ joined = joined, isDuel = battle.Scene:IsSoulDuelBattle(), isAuto = battle.IsAutoBattle }, heroes)
    end
    Feast.Begin(result, VICTORY_SECONDS, EndPose)
    -- a skipped fight was decided in a world that nobody sees
    if battle.NormalView.Scene ~= battle.Scene then Clock.After(0, Feast.Hurry) end
end

-- Who has done how much, over all waves.
local function Ranking()
    local byHero, rows, report = {}, {}, Controller():GetStatisticsNormal()
    for _, wave in pairs(report and report.FighterInfo or {}) do
        for _, hero in ipairs(wave.Attacker) do
            local row = byHero[hero.Sid]
            if not row and Army.names[hero.Sid] then
                row = { head = Army.Head(hero.Sid), damage = 0, taken = 0, healed = 0 }
                byHero[hero.Sid], rows[#rows + 1] = row, row
            end
            if row then row.damage, row.taken, row.healed = row.damage + hero.DmgOut, row.taken + hero.DmgIn, row.healed + hero.HpRecover end
        end
    end
    table.sort(rows, function(a, b) return a.damage > b.damage end)
    return rows
end

local function Over(_, done)
    finish = done
    if isCamp then return Close(BattleFlow.Camp) end
    Feast.Forget()
    app.Clock.Scale = 1
    if stage == PRACTICE_POST then return Close(BattleFlow.Practise) end
    result.fighters = Ranking()
    Effect():ClearFade()
    UIManager.Close("BattleWait") -- still there when the fight could not begin
    local view = UIManager.Layer("NormalLayer"):Find("BattleView").Node
    if Controller().View then view.Active = false else view:Destroy() end
    Sound.Music("town")
    UIManager.Open("Result", result)
end

-- A touch on the mark of a side.
local function ShowBonds(order)
    if order.isOpen == 1 then UIManager.Open("Bonds", order) else UIManager.Close("Bonds") end
end

-- The player leaves before the end. The pause has silenced everything.
local function Abandon(after)
    Controller():Destroy()
    app.AudioManager.Instance:ContinueAllSound()
    Sound.Music("town")
    after()
end

-- The back key: a short rest, or its end. During a great skill the window would be off the screen with all others.
function BattleFlow.Rest()
    if Feast.Hurry() or not app.BattleManager.IsBattleRun or not Controller().View then return end
    local rest = Controller().View.SettingView
    if rest.Node.Active then return rest:OnRestartClick() end
    local function CanRest() return not Controller().DisableClick and Controller().View ~= nil end
    if CanRest() then WhenItGoesOn(function() if CanRest() then rest.Node.Active = true end end) end
end

-- As fast as its button says, which has been pressed in the fight before.
local function BeginAnew()
    joined, wave, isRestarting = 0, 1, false
    WhenTimeGoesOn(function()
        local speed = Controller():GetCurSpeed()
        if speed > 0 then app.Clock.Scale = speed end
    end)
    ShowFoes()
    local post = UIManager.Find("PracticePost")
    if post then post:Greet() end
end

-- The same fight from its beginning, with foes of its own. A great skill that holds it is seen to its end, and a wave on its way comes in first.
local function Restart()
    Controller().View.SettingView:OnRestartClick()
    if isRestarting then return end
    isRestarting = true
    local function Go()
        local battle = Controller()
        if battle.DisableClick or battle.Scene.Battle.WaitNextBattle then return Clock.After(0, function() WhenItGoesOn(Go) end) end
        if battle.Scene.Battle.BattleOver then return end
        battle:RestartGame(nil, nil)
        WhenItGoesOn(BeginAnew)
    end
    WhenItGoesOn(Go)
end

function BattleFlow.BreakCamp() Abandon(BattleFlow.Leave) end

function BattleFlow.Forget()
    Guests.Leave()
    if roles then roles:Destroy() end
end

function BattleFlow.Hooks()
    local battle, guide = app.BattleManager, app.BattleGuideManager
    return {
        { battle, "CallLuaProgress", Loaded },
        { battle, "CallLuaGetBattleRole", BringRole },
        { battle, "CallLuaFightResult", Decided },
        { battle, "CallLuaFightAllEnd", Over },
        { battle, "CallLuaCSBattleAudio", Sounded },
        { battle, "CallLuaCSBattleAudience", Audience },
        { battle, "CallLuaCSBattleShowAllTips", function(order) Hud.Tell(order.content) end },
        { battle, "CallLuaCSBattleOpenEmbattleShackleWindow", ShowBonds },
        { battle, "CallLuaFunctionOpen", function(order) if order.function_id == JOINT_SKILLS_BY_THEMSELVES then Controller():SetAutoJointSkillOpen(true) end end },
        { battle, "CallLuaCSBattleExitClick", function() Abandon(BattleFlow.Leave) end },
        { battle, "CallLuaCSBattleReopenClick", Restart },
        { guide, "CallLuaCSTryDoGuide", Guide.Moment },
        { app.GameUtility, "CallLuaSkillTips", Guide.Explain },
        { app.Main, "GlobalClickHandler", function() Feast.Hurry() end },
    }
end

return BattleFlow
