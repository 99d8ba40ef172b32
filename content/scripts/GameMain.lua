-- Where the game begins. The program calls Start once everything is loaded, and Stop before it starts over.
require "Globals"
local Hooks = require "Hooks"
local UIManager = require "UIManager"
local Sound = require "Sound"

GameMain = {}

function GameMain:Start()
    Hooks.Install()
    app.UIModel.Inst:Init()
    Sound.Music("town")
    -- ./play --page StageMap begins there
    local page = app.Launcher.Inst.StartPage
    local first = page ~= "" and page or "Title"
    UIManager.Open(first, nil, function() app.LauncherReflection.LauncherComplete() end)
end

function GameMain.Stop()
    UIManager.CloseAll()
    Hooks.Remove()
end
