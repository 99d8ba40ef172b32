-- The program's hooks that scripts answer for the whole game.
local Loader = require "Loader"
local UIManager = require "UIManager"
local Sound = require "Sound"

local Hooks = {}

local function All()
    return {
        { app.UIGoTable, "luaOnBtnClick", function(marked, component, isOn) UIManager.Clicked(marked, component, isOn) end },
        { app.AssetBundleManager, "ConstLuaCallBack", Loader.Arrived },
        { app.LuaManager, "LuaReimport", function(name) reimport(name) end },
        { app.Main, "AndroidBackInput", function() UIManager.Back() end },
        { app.GameAudioManager, "CallLuaCSPlayAudioByAudioCfgID", function(id) Sound.Play("hit_wood") end },
    }
end

function Hooks.Install() for _, hook in ipairs(All()) do hook[1][hook[2]] = hook[3] end end
function Hooks.Remove() for _, hook in ipairs(All()) do hook[1][hook[2]] = nil end end

return Hooks
