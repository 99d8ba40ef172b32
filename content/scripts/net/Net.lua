-- The line to the game server. Answers come back to whoever has asked, by the number of the question.
local pb = require "pb"

local Net = { sign = 1, isOpen = false }
local CERTIFIED = 0
local waiting, last = {}, 0

function Net.Open(address, whenOpen)
    local host, port = address:match("^(.+):(%d+)$")
    if not host then return end
    pb.load(app.Main.Inst.ProtoDataCache)
    app.DataAccess.ReceiveSendHandler = function(command, number, payload, sign)
        if command == CERTIFIED then
            Net.isOpen = true
            return whenOpen()
        end
        local done = waiting[number]
        waiting[number] = nil
        if done then done(payload) end
    end
    local line = app.ErlConnectFactory.GetInstance():openConnect(host, tonumber(port))
    line.ConnetSign = Net.sign
    line:OpenConnet(0)
end

-- The answer is a table, or nil when the message has none.
function Net.Ask(command, question, fields, answer, done)
    last = last + 1
    waiting[last] = function(payload) done(answer and pb.decode(answer, payload or "")) end
    app.DataAccess.AccessByLua(command, last, question and pb.encode(question, fields) or "", Net.sign)
end

return Net
