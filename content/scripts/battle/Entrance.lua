-- How the waves come in, and the dusk between them.
local Banners = require "Banners"
local Clock = require "Clock"
local Pause = require "Pause"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Entrance = {}
-- How long the banner hangs over the court while both sides run in.
local ENTRANCE_SECONDS = 1.3
-- After a wave the victors stand for a moment; then it gets dark, and the next wave comes out of the dark.
local CHEER_SECONDS, DUSK_SECONDS, DUSK = 1.1, 0.3, { r = 0.07, g = 0.08, b = 0.16, a = 1 }

-- Which one fights, and the next look at it.
local wave, look = 1, nil

local function Controller() return app.BattleManager.Inst end
local function Effect() return app.GraphicsManager.Instance.Effect end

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
local function Enter(words, more, done)
    local battle, view = Controller(), Controller().View
    local banner, buttons = view.Transform:Find("BattleStart"), view.Transform:Find("UIRoot/CommRoots/Content").Node
    banner:Find("Text").Node:Get(app.LumoText).Text = words
    banner:Find("More").Node:Get(app.LumoText).Text = more
    banner.Node.Active, buttons.Active, battle.DisableClick = true, false, true
    view:EntranceFighterRun()
    Clock.After(ENTRANCE_SECONDS, function()
        if battle:IsNull() then return end
        banner.Node.Active, buttons.Active, battle.DisableClick = false, true, false
        done()
    end)
end

-- Too late when the next wave is already coming in, or the fight begins anew.
local function Darken(former)
    if wave ~= former or not Controller().Scene.Battle.WaitNextBattle then return end
    Controller().DisableClick = true -- nobody finds his way in the dark; the next wave takes it back
    Effect():FadeOut(DUSK, DUSK_SECONDS / app.Clock.Scale, false, nil)
end

local function Watch(battle)
    Clock.Cancel(look)
    if battle:IsNull() or battle.Scene == nil or battle.Scene.Battle.BattleOver then return end
    if battle.Scene.Battle.WaitNextBattle then
        -- nobody is left whom the next wave could meet
        if battle.Scene.Battle.Attackers.IsAllDead then return battle.Scene.Battle:GiveUp() end
        local former = wave
        return Pause.WhenTimeHasPassed(CHEER_SECONDS, function() Darken(former) end)
    end
    Banners.Dress()
    look = Clock.After(0.1, function() Watch(battle) end)
end

-- The first wave, or the same fight from its beginning.
function Entrance.Begin()
    wave = 1
    ShowFoes()
    Watch(Controller())
end

function Entrance.First(canSkip, done)
    local view = Controller().View
    view:EntranceCameraInit(app.GraphicsManager.Instance.MainCamera)
    view:EntranceCameraMove()
    -- the cards stand before the camera, so they come when it has arrived
    Controller().BattleUsualRoot.Active, view.UiRoot.Node.Active = false, false
    Controller():ShowSkipBattleBtn(canSkip, 0)
    Enter(Texts.Get("battle.start"), "", function()
        Controller().BattleUsualRoot.Active = true
        Controller():ShowBattleTeam()
        Entrance.Begin()
        done()
    end)
end

function Entrance.Next()
    if not Controller().Scene.Battle.WaitNextBattle then return end -- the fight begins anew
    wave = wave + 1
    -- the numbers of the last blows would hang over a court of others
    local tips = Controller().View.TipsView
    tips:SetDamageBarActive(false)
    ShowFoes()
    Effect():FadeIn(DUSK, DUSK_SECONDS, false, nil)
    Enter(Texts.Get("battle.wave", { wave }), Texts.Get("battle.anew"), function()
        tips:SetDamageBarActive(true)
        Controller():OnStartNextFight()
        Watch(Controller())
    end)
end

return Entrance
