-- Calls that are due later, in real time.
local Clock = { now = 0, realNow = 0 }
local waiting, late = {}, {}

function Clock.After(seconds, call) return Clock.Add(seconds, 0, call) end
function Clock.Every(seconds, call) return Clock.Add(seconds, seconds, call) end

function Clock.Add(seconds, again, call)
    local entry = { at = Clock.realNow + seconds, again = again, call = call }
    waiting[#waiting + 1] = entry
    return entry
end

function Clock.Cancel(entry) if entry then entry.call = nil end end

local function Run(call)
    local isDone, problem = pcall(call)
    if not isDone then LogError(problem) end
end

-- At the end of this frame: before a battle that runs takes its next steps.
function Clock.Late(call) late[#late + 1] = call end

function Clock.EndFrame()
    for _ = 1, #late do Run(table.remove(late, 1)) end
end

-- In the order in which they were asked for. What is asked for meanwhile waits for the next frame.
function Clock.Advance(delta, realDelta)
    Clock.now, Clock.realNow = Clock.now + delta, Clock.realNow + realDelta
    local count, kept = #waiting, 0
    for i = 1, count do
        local entry = waiting[i]
        local call, isDue = entry.call, entry.at <= Clock.realNow
        if call and (not isDue or entry.again > 0) then
            kept = kept + 1
            waiting[kept] = entry
        end
        if call and isDue then
            entry.at = entry.at + entry.again
            Run(call)
        end
    end
    local total = #waiting
    for i = count + 1, total do
        kept = kept + 1
        waiting[kept] = waiting[i]
    end
    for i = total, kept + 1, -1 do waiting[i] = nil end
end

return Clock
