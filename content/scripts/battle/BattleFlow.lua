-- A battle from the line-up to its result. The program runs it and tells each step through its hooks.
local Advice = require "Advice"
local Army = require "Army"
local Arrival = require "Arrival"
local Banners = require "Banners"
local Clock = require "Clock"
local Deeds = require "Deeds"
local Entrance = require "Entrance"
local Feast = require "Feast"
local Goals = require "Goals"
local Guests = require "Guests"
local Guide = require "Guide"
local Hud = require "Hud"
local Muster = require "Muster"
local Outcome = require "Outcome"
local Pause = require "Pause"
local Purse = require "Purse"
local Sound = require "Sound"
local StageMap = require "StageMap"
local Tables = require "Tables"
local Texts = require "Texts"
local UIManager = require "UIManager"

local BattleFlow = {}
local VICTORY_SECONDS, HAND_SECONDS, DARK_SECONDS = 2, 0.75, 0.1
-- To skip one of these is to lose it.
local UNSKIPPABLE = { Guard = true, TryPlay = true, SoulDuel = true }
local JOINT_SKILLS_BY_THEMSELVES, JOINT_BANNER_SOUND, ALL_SPEEDS = 67, 2035, 1
local PRACTICE_POST, COINS_IN_A_CHEST = 3014, 20
local CAMP, TEAM, TANSY = 3001, 5, 1010
local SPARKS = "UIRoot/SkillsRoots/JointSkillGroup/BG/Eff"

-- The stage and the heroes of the present battle, its result, and the call that ends it.
local stage, heroes, result, finish
local isCamp, isRestarting = false, false

local function Controller() return app.BattleManager.Inst end

local function Row() return Tables.Row(app.monster_group_cfg, stage) end

-- A guard is told how many it still has to chase off; the program counts.
local function Task() return tostring(Row().battle_type) == "Guard" and Texts.Get("battle.guard") .. Outcome.KillsToWin() or "" end

local function Prepare(done) Arrival.Prepare(Row() and Row().ScenePath, done) end

local function Start(record)
    isRestarting = false
    Controller():SetExSpeedIndex(ALL_SPEEDS)
    Controller():Init(nil, 1, true, record, 0, 0, Task(), 0)
end

function BattleFlow.Begin(newStage, newHeroes, forCamp)
    stage, heroes, result, isCamp = newStage, newHeroes, nil, forCamp == true
    Prepare(function()
        local waves = isCamp and Muster.Bands() or Muster.Waves(stage)
        Controller():SetArgData(Muster.Argument(stage, heroes, waves, isCamp))
        Arrival.Gather({ AtkRole = heroes, DefRole = waves[1] }, function() Start(0) end)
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

-- To the road of lamps, where a new one begins to burn.
function BattleFlow.GoOn() Close(function() UIManager.Switch("Town", { window = "StageMap" }) end) end

-- The last fight once more, as it was.
function BattleFlow.Replay()
    Close(function()
        Prepare(function()
            Controller():AddLuaNetMsg(stage)
            Start(1)
        end)
    end)
end

local function EnterCamp()
    app.Clock.Scale = 1 -- nobody hurries by the fire
    Controller():ShowBattleTeam()
    for _, part in ipairs { "CommRoots", "SkillsRoots" } do Controller().View.Transform:Find("UIRoot/" .. part).Node.Active = false end
    UIManager.Open("IdleCamp")
end

local function EndPose() app.BattleManager.ShowFightPoseEnd() end

local function Celebrate()
    local battle = Controller()
    result.isHeard, battle.DisableClick = false, true -- a rest now would keep the last blow's slow motion
    Feast.Begin(result, VICTORY_SECONDS, EndPose)
    -- a skipped fight was decided in a world that nobody sees
    if battle.NormalView.Scene ~= battle.Scene then Clock.After(0, Feast.Hurry) end
end

-- During a great skill the window would be off the screen with all others.
local function OpenRest() Pause.WhenOneMayAct(function() Controller().View.SettingView.Node.Active = true end) end

-- While it gets dark between two waves, the program doesn't hear the button that still stands there.
local function HearPauseButton()
    local button = Controller().View.Transform:Find("UIRoot/CommRoots/Content/Setting").Node:Get(app.LumoButton)
    button.Clicked:Add(function() if Controller().DisableClick then OpenRest() end end)
end

-- Whoever only watches finds no button that would do nothing, and no arrow that asks to drag a joint skill.
local function TakeNoOrders()
    local view = Controller().View
    view.Transform:Find("UIRoot/CommRoots/Content/AutoBtn").Node.Active = false
    for skill in Guide.JointSkills(view) do skill:Find("NormalState/Light/DragArrow").LocalScale = { x = 0, y = 0, z = 0 } end
end

local function EnterFirst()
    Feast.LightLamp(true)
    HearPauseButton()
    local isPractice = stage == PRACTICE_POST
    Entrance.First(not UNSKIPPABLE[tostring(Row().GroupType)] and not isPractice, function()
        -- a fight that is shown again has nothing to teach, and nobody tells its end
        if Controller().IsRecord then
            TakeNoOrders()
            return Pause.WhenItIsOver(Celebrate)
        end
        Guide.Watch(heroes)
        if not isPractice then return end
        require("PracticePost").Watch(true)
        UIManager.Open("PracticePost", { parent = Controller().View.Transform:Find("UIRoot/CommRoots") })
    end)
end

-- The first dark picture of a fight takes its time, so it is drawn while nobody sees it.
local function Darkened(done)
    app.CommonEffect.Instance:SetGhostFadeState(true)
    Clock.After(DARK_SECONDS, function()
        app.CommonEffect.Instance:SetGhostFadeState(false)
        done()
    end)
end

-- Everything is there: for the first wave, or for a further one.
local function Loaded()
    if Controller().IsBegin then
        return Clock.After(0, function()
            if not isCamp then return Pause.WhenTimeGoesOn(Entrance.Next) end
            Controller():OnStartNextFight()
            UIManager.Find("IdleCamp"):Follow()
        end)
    end
    local sparks = Controller().View.Transform:Find(SPARKS).Node
    sparks.Active = false -- they would shine through the waiting flame
    Clock.After(0, function()
        Controller():SetBattleStart()
        Darkened(function()
            sparks.Active = true
            UIManager.Close("BattleWait")
            if isCamp then Sound.Music("town") else Sound.Piece(Row().audio) end
            if isCamp then EnterCamp() else EnterFirst() end
        end)
    end)
end

-- Only the player's own joint skills have a banner, and each banner its sound.
local function Sounded(order)
    local isBanner = order.sid == JOINT_BANNER_SOUND
    if isBanner then
        Banners.Dress()
        Clock.After(0, Banners.Dress) -- now it is there
    end
    Sound.Blow(order.sid, isBanner and 1)
end

-- The fair has its spectators, the night camp its fire.
local function Audience()
    if isCamp then return Guests.Fire() end
    if not Row().ScenePath:find("GrandFair") then return end
    local fighting = {}
    for i, id in ipairs(heroes) do fighting[i] = Army.names[id] end
    if Controller().Scene:IsSoulDuelBattle() then fighting[#fighting + 1] = Army.names[Muster.AtHome(heroes)] end
    Guests.Watch(fighting)
end

local function BringRole(order)
    app.FPoolManager.Instance:LoadObjectFromPool(order.path, order.parent, function(_, role) order.callback(role) end, order.poolName, false)
end

local function Decided(fight)
    local battle = Controller()
    if isCamp or stage == PRACTICE_POST then return Clock.After(VICTORY_SECONDS, EndPose) end
    result = {
        isWon = Outcome.IsWon(fight), seconds = math.floor(battle.Scene.FormerTime + battle.Scene.Time + 0.01), out = Outcome.WentOut(fight),
        joined = battle.Scene.Statistics.JointCasts
    }
    result.goals = Goals.Judge(stage, result)
    if result.isWon then
        Deeds.Done("won")
        StageMap.Win(stage)
        local chests = Outcome.Chests()
        Purse.Earn(chests * COINS_IN_A_CHEST)
        if chests > 0 then result.advice = Texts.Get("result.chests", { chests, chests * COINS_IN_A_CHEST }) end
    else
        result.advice = Advice.After({ joined = result.joined, isDuel = battle.Scene:IsSoulDuelBattle(), isAuto = battle.IsAutoBattle, isTower = StageMap.IsTower(stage) }, heroes)
    end
    Celebrate()
end

local function Over(_, done)
    finish = done
    if isCamp then return Close(BattleFlow.Camp) end
    Feast.Forget()
    app.Clock.Scale = 1
    if stage == PRACTICE_POST then return Close(BattleFlow.Practise) end
    result.fighters = Outcome.Ranking()
    app.GraphicsManager.Instance.Effect:ClearFade()
    UIManager.Close("BattleWait") -- still there when the fight could not begin
    local view = UIManager.Layer("NormalLayer"):Find("BattleView").Node
    if Controller().View then view.Active, Controller().BattleUsualRoot.Active = false, false else view:Destroy() end
    Sound.Music("town")
    UIManager.Open("Result", result)
end

-- A touch on the mark of a side.
local function ShowBonds(order)
    if order.isOpen == 1 then UIManager.Open("Bonds", order) else UIManager.Close("Bonds") end
end

-- Any touch: a notice has been read by then, and would lie over what comes next.
local function Touched()
    UIManager.Close("Notice")
    if Feast.Clicked() then UIManager.IsMeant() end
end

-- The player leaves before the end. The fight stands still until the flame hides it, and the pause has silenced everything.
local function Abandon()
    Controller():PauseBattle(false)
    finish = function()
        Controller():Destroy()
        app.AudioManager.Instance:ContinueAllSound()
        Sound.Music("town")
    end
    BattleFlow.Leave()
end

-- The back key takes an aim back. Else it means a short rest, or its end.
function BattleFlow.Rest()
    if Feast.Hurry() or not app.BattleManager.IsBattleRun or not Controller().View then return end
    local rest = Controller().View.SettingView
    if rest.Node.Active then return rest:OnRestartClick() end
    local bar = Controller().View.SkillView
    if bar and bar:DropAim() then return end
    OpenRest()
end

-- As fast as its button says, which has been pressed in the fight before. Nobody strikes before the hand over the flame has opened.
local function BeginAnew()
    isRestarting = false
    local battle = Controller()
    battle.Pause = true
    Clock.After(HAND_SECONDS, function()
        if battle:IsNull() then return end
        -- an aim that has begun meanwhile holds the fight, and gives it back at the speed of its beginning
        if not app.BattleView.BattleViewPause then battle.Pause = false end
        Pause.WhenItGoesOn(function()
            Pause.WhenTimeGoesOn(function()
                local speed = Controller():GetCurSpeed()
                if speed > 0 then app.Clock.Scale = speed end
            end)
        end)
    end)
    Entrance.Begin()
    local post = UIManager.Find("PracticePost")
    if post then post:Greet() end
end

-- The same fight from its beginning, with foes of its own. A great skill that holds it is seen to its end.
local function Restart()
    Controller().View.SettingView:OnRestartClick()
    if isRestarting then return end
    isRestarting = true
    Pause.WhenOneMayAct(function()
        Controller():RestartGame(nil, nil)
        Pause.WhenItGoesOn(BeginAnew)
    end)
end

BattleFlow.BreakCamp = Abandon

function BattleFlow.Forget()
    Guests.Leave()
    Arrival.Forget()
end

function BattleFlow.Hooks()
    local battle = app.BattleManager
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
        { battle, "CallLuaCSBattleExitClick", Abandon },
        { battle, "CallLuaCSBattleReopenClick", Restart },
        { app.GameUtility, "CallLuaSkillTips", Guide.Explain },
        { app.Main, "GlobalClickHandler", Touched },
    }
end

return BattleFlow
