-- Says hello to the server. The game goes on without one.
local Net = require "Net"

local Login = { isDone = false }
local LOGIN = 2

function Login.Begin(done)
    Net.Open(app.Launcher.Inst.GameServer, function()
        Net.Ask(LOGIN, nil, nil, "s2c_common_ack", function(answer)
            Login.isDone = answer.ack == 1
            if done then done(Login.isDone) end
        end)
    end)
end

return Login
