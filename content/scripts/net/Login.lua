-- Says hello to the server. The game goes on without one.
local Net = require "Net"

local Login = { isDone = false }
local LOGIN = 2

function Login.Begin(done)
    local function Finish(isDone)
        Login.isDone = isDone
        done(isDone)
    end
    Net.Open(app.Launcher.Inst.GameServer, function(isOpen)
        if not isOpen then return Finish(false) end
        Net.Ask(LOGIN, nil, nil, "s2c_common_ack", function(answer) Finish(answer ~= nil and answer.ack == 1) end)
    end)
end

return Login
