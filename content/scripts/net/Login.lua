-- Says hello to the server. The game goes on without one.
local Net = require "Net"

local Login = {}
local LOGIN = 2
local isDone = false

-- Whether the server knows the player, and is still there.
function Login.IsOnline() return isDone and app.ErlConnectFactory.GetInstance():GetConnect(Net.sign) ~= nil end

function Login.Begin(done)
    local function Finish(isKnown)
        isDone = isKnown
        done(isKnown)
    end
    Net.Open(app.Launcher.Inst.GameServer, function(isOpen)
        if not isOpen then return Finish(false) end
        Net.Ask(LOGIN, nil, nil, "s2c_common_ack", function(answer) Finish(answer ~= nil and answer.ack == 1) end)
    end)
end

return Login
