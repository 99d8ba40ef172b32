-- Who and what else is there during a fight: spectators at the fair, a fire in the night camp. They go with the battle.
local Army = require "Army"
local Clock = require "Clock"
local Loader = require "Loader"

local Guests = {}
local IDLE, CHEER, CHEER_SECONDS = 4, 11, 2
-- Behind the court, from the left to the right: friends first, then the family of those on the other side.
local FRIENDS, FAMILY = { "Osk", "Pell", "Fenn", "Ibbet", "Tansy", "Merrin", "Spark", "StrawWarden" }, { "Sootling", "WetMoth", "PaperWisp", "Sootling" }
local SEATS, DEPTH, APART = 4, 3.6, 1.15
local here, round = {}, 0

local function Put(path, x, z, turn, done)
    local mine = round
    Loader.Instance(path, nil, function(guest)
        if mine ~= round then return guest.Node:Destroy() end
        Loader.Settle(guest)
        guest.LocalPosition, guest.LocalEuler = { x = x, y = 0, z = z }, { x = 0, y = turn, z = 0 }
        here[#here + 1] = guest.Node
        if done then done(guest.Node:Get(app.Animator)) end
    end)
end

-- Everybody gets carried away now and then.
local function Watch(animator)
    if animator:IsNull() then return end
    animator:SetParameter("state", IDLE)
    Clock.After(2 + math.random() * 7, function()
        if animator:IsNull() then return end
        animator:SetParameter("state", CHEER)
        Clock.After(CHEER_SECONDS, function() Watch(animator) end)
    end)
end

local function Look(name)
    for id, hero in pairs(Army.names) do if hero == name then return Army.Look(id) end end
    return "Roles/" .. name .. "/high"
end

local function Seat(name, x) Put(Look(name), x, DEPTH + math.random() * 0.7, 180 - x * 6, Watch) end

-- Whoever fights does not watch.
function Guests.Watch(fighting)
    local busy, seat = {}, 0
    for _, name in ipairs(fighting) do busy[name] = true end
    for _, name in ipairs(FRIENDS) do
        if not busy[name] and seat < SEATS then
            Seat(name, -5.2 + seat * APART)
            seat = seat + 1
        end
    end
    for i, name in ipairs(FAMILY) do Seat(name, 5.2 - (i - 1) * APART) end
end

function Guests.Fire() Put("Effect/Duskhollow/campfire", -1.4, 2.2, 0) end

function Guests.Leave()
    round = round + 1
    for _, guest in ipairs(here) do if not guest:IsNull() then guest:Destroy() end end
    here = {}
end

return Guests
