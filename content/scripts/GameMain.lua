-- Where the game begins. The program calls Start once everything is loaded, and Stop before it starts over.
require "Globals"
local BattleFlow = require "BattleFlow"
local Emoji = require "Emoji"
local Hooks = require "Hooks"
local Opening = require "Opening"
local Settings = require "Settings"
local UIManager = require "UIManager"
local Sound = require "Sound"

GameMain = {}

-- Without a graphics card bright colours and their glow cost too much.
local BEST, WITHOUT_GLOW = 0, 2

-- These screens lie over a fight.
local FIGHTS = { PracticePost = BattleFlow.Practise, IdleCamp = BattleFlow.Camp }

-- The screen is whole: the loading window takes a while to go and must not hide it.
local function ShowGame()
    local cover = app.Scene.Find("Launcher/LauncherLoading/Canvas")
    if cover then cover.Active = false end
    app.LauncherReflection.LauncherComplete()
end

function GameMain:Start()
    Settings.Recall(app.RenderPipeline.Device.Info.IsSoftware and WITHOUT_GLOW or BEST)
    Hooks.Install()
    app.UIModel.Inst:Init()
    Emoji.Load()
    Sound.Prepare()
    -- ./play --page StageMap begins there, --page Gallery/Lists on a page of it
    local first, page = app.Launcher.Inst.StartPage:match("^([^/]+)/?(.*)$")
    local fight = FIGHTS[first]
    local function Open()
        Sound.Music("town")
        UIManager.Open(fight and "Town" or first or "Title", { page = page ~= "" and page or nil }, function()
            ShowGame()
            if fight then fight() end
        end)
    end
    if first then Open() else Opening.Show(Open) end
end

function GameMain.Stop()
    UIManager.CloseAll()
    BattleFlow.Forget()
    Sound.Forget()
    Hooks.Remove()
end
