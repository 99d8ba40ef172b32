-- The line to the game server. Answers come back to whoever has asked, by the number of the question.
local Clock = require "Clock"
local pb = require "pb"

local Net = { sign = 1 }
local CERTIFIED, PATIENCE = 0, 3
local waiting, last = {}, 0

-- Calls once: with the answer, or with nothing when none has come in time.
local function Once(done)
    local timer
    local function Answer(...)
        if not timer then return end
        Clock.Cancel(timer)
        timer = nil
        done(...)
    end
    timer = Clock.After(PATIENCE, Answer)
    return Answer
end

function Net.Open(address, done)
    local host, port = address:match("^(.+):(%d+)$")
    if not host then return done() end
    pb.load(app.Main.Inst.ProtoDataCache)
    local opened = Once(done)
    app.DataAccess.ReceiveSendHandler = function(command, number, payload, sign)
        if command == CERTIFIED then return opened(true) end
        if waiting[number] then waiting[number](payload or "") end
    end
    local line = app.ErlConnectFactory.GetInstance():openConnect(host, tonumber(port))
    line.ConnetSign = Net.sign
    line:OpenConnet(0)
end

-- The answer is a table.
function Net.Ask(command, question, fields, answer, done)
    last = last + 1
    local number = last
    waiting[number] = Once(function(payload)
        waiting[number] = nil
        done(payload and pb.decode(answer, payload))
    end)
    app.DataAccess.AccessByLua(command, last, question and pb.encode(question, fields) or "", Net.sign)
end

return Net
