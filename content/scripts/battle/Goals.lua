-- What earns a star in each fight. The road and the line-up tell it before, the result afterwards.
local Save = require "Save"
local Tables = require "Tables"
local Texts = require "Texts"

local Goals = {}
-- Rows of challenge_type_cfg, by stage: each has its own time, in a duel nobody can join skills, and a boss who never goes out
-- is held off until the time is up.
local AT_FIRST, ALL_BURN, JOINED, IN_THE_TOWER, ALONE, NONE_OUT, IN_A_DUEL, FEW_OUT, AT_THE_MILL, ON_GUARD, FEWER_OUT = 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11
local stages = {
    [3001] = { AT_FIRST, ALL_BURN, JOINED }, [3002] = { AT_THE_MILL, ALL_BURN, JOINED }, [3011] = { ON_GUARD, ALL_BURN, JOINED },
    [3012] = { ALONE, NONE_OUT, JOINED }, [3013] = { IN_A_DUEL, FEW_OUT, FEWER_OUT }
}
for boss = 3003, 3010 do stages[boss] = { IN_THE_TOWER, FEWER_OUT, JOINED } end
for _, endless in ipairs { 3006, 3009 } do stages[endless] = { FEW_OUT, FEWER_OUT, JOINED } end

local rules = {
    Type1 = function(fight, most) return fight.seconds <= most end,
    Type2 = function(fight, most) return fight.out <= most end,
    Type3 = function(fight, least) return fight.joined >= least end,
}

local function Rows(stage)
    local rows = {}
    for i, id in ipairs(stages[stage] or {}) do rows[i] = Tables.Row(app.challenge_type_cfg, id) end
    return rows
end

local function Text(row) return Texts.Get(row.desc, { row.desc_value.Length > 0 and row.desc_value[0] or nil }) end

function Goals.Texts(stage)
    local texts = {}
    for i, row in ipairs(Rows(stage)) do texts[i] = Text(row) end
    return texts
end

-- One line for each goal; the best evening counts. A lost fight reaches none.
function Goals.Judge(stage, fight)
    local goals, stars = {}, 0
    for i, row in ipairs(Rows(stage)) do
        local isReached = fight.isWon and rules[tostring(row.challenge_type)](fight, row.challenge_value[0])
        goals[i] = { text = Text(row), isReached = isReached }
        if isReached then stars = stars + 1 end
    end
    Save.Set("stars" .. stage, math.max(stars, Goals.Stars(stage)))
    return goals
end

function Goals.Stars(stage) return math.floor(Save.Get("stars" .. stage, 0)) end

return Goals
