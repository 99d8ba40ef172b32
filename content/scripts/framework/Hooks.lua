-- The program's hooks that scripts answer for the whole game.
local BattleFlow = require "BattleFlow"
local Cells = require "Cells"
local Figures = require "Figures"
local Loader = require "Loader"
local Places = require "Places"
local UIManager = require "UIManager"

local Hooks = {}

-- A film has the key for itself, also before it may be skipped.
local function Back()
    local films = app.VideoManager.Instance
    if films.CurCtrl then films:EscCloseVideo() elseif not UIManager.Back() then BattleFlow.Rest() end
end

local function All()
    local hooks = {
        -- the program says 1 or 0, and here 0 is true
        { app.UIGoTable, "luaOnBtnClick", function(marked, component, isOn) UIManager.Clicked(marked, component, isOn == 1) end },
        { app.AssetBundleManager, "ConstLuaCallBack", Loader.Arrived },
        { app.luaComponent, "GetViewTable", function(name) return (UIManager.Find(name)) end },
        { app.LuaManager, "LuaReimport", function(name) reimport(name) end },
        { app.Main, "AndroidBackInput", Back },
        { app.AnimationEvents, "LuaOnAnimationEvents", Figures.Told },
        { app.BaseCell, "LuaOnShow", Cells.Shown },
        { app.BaseCell, "LuaOnHide", Cells.Hidden },
        { app.BaseCell, "LuaOnDestroy", Cells.Ended },
        { app.PackageManager.Instance, "OnLoadAssetBundleFailed", Places.Failed },
        { app.GameAudioManager, "CallLuaCSPlayAudioByAudioCfgID", function(id) app.GameAudioManager.Inst:PlaySoundWithConfigID(id) end },
    }
    for _, hook in ipairs(BattleFlow.Hooks()) do hooks[#hooks + 1] = hook end
    return hooks
end

-- A hook that this program does not have is told once and left out.
local function Set(hook, answer)
    local isThere, problem = pcall(function() hook[1][hook[2]] = answer end)
    if not isThere and answer then Log(problem) end
end

function Hooks.Install() for _, hook in ipairs(All()) do Set(hook, hook[3]) end end
function Hooks.Remove() for _, hook in ipairs(All()) do Set(hook, nil) end end

return Hooks
