-- What may help after a lost fight: the first line that fits.
local Texts = require "Texts"

local Advice = {}
local OSK, MERRIN, TEAM, FRONT = 1020, 1040, 5, 3

local function Stands(hero, heroes, last)
    for place = 1, last do
        if heroes[place] == hero then return true end
    end
    return false
end

local lines = {
    { "advice.joint", function(fight) return fight.joined == 0 end },
    { "advice.merrin", function(_, heroes) return #heroes == TEAM and not Stands(MERRIN, heroes, TEAM) end },
    -- in the tower it makes no difference where he stands, but hardly anybody wins there without him
    { "advice.osk", function(fight, heroes) return #heroes == TEAM and not Stands(OSK, heroes, fight.isTower and TEAM or FRONT) end },
    { "advice.cards", function(fight) return not fight.isAuto end },
    { "advice.together", function(_, heroes) return #heroes == TEAM end },
}

-- In a duel nobody stays at home and no skills are joined: it matters who begins.
function Advice.After(fight, heroes)
    if fight.isDuel then return heroes[1] ~= OSK and Texts.Get("advice.duel") or nil end
    for _, line in ipairs(lines) do
        if line[2](fight, heroes) then return Texts.Get(line[1]) end
    end
end

return Advice
