-- Functions that the program looks up by name.
local Clock = require "Clock"
local Texts = require "Texts"

function Update(delta, realDelta) Clock.Advance(delta, realDelta) end
function LateUpdate() Clock.EndFrame() end
function FixedUpdate(step) end

function Log(message) app.GameConsole.Info(tostring(message)) end
function LogError(message) app.GameConsole.Error(tostring(message)) end

-- Loads a changed script again while the game runs.
function reimport(path)
    local name = path:match("([^/\\.]+)%.?l?u?a?$")
    package.loaded[name] = nil
    return (pcall(require, name))
end

function TryGetLangValue(key, arguments) return Texts.Get(key, arguments) end

-- Who plays. There is one player, with or without a server.
PlayerModel = { Instance = { role_uid = 1 } }
function GetIsCreateRole() return false end
function GetPlayerUid() return PlayerModel.Instance.role_uid end
