-- Calls that are due later, in game time or in real time.
local Clock = { now = 0, realNow = 0 }
local waiting = {}

function Clock.After(seconds, call) return Clock.Add(seconds, 0, call) end
function Clock.Every(seconds, call) return Clock.Add(seconds, seconds, call) end

function Clock.Add(seconds, again, call)
    local entry = { at = Clock.realNow + seconds, again = again, call = call }
    waiting[#waiting + 1] = entry
    return entry
end

function Clock.Cancel(entry) if entry then entry.call = nil end end

function Clock.Advance(delta, realDelta)
    Clock.now, Clock.realNow = Clock.now + delta, Clock.realNow + realDelta
    for i = #waiting, 1, -1 do
        local entry = waiting[i]
        if not entry.call then
            table.remove(waiting, i)
        elseif entry.at <= Clock.realNow then
            if entry.again > 0 then entry.at = entry.at + entry.again else table.remove(waiting, i) end
            local isDone, problem = pcall(entry.call)
            if not isDone then LogError(problem) end
        end
    end
end

return Clock
