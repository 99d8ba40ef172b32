-- What the server would send of the fighters: their numbers and skills, from the tables, and what they wear.
local Save = require "Save"
local Tables = require "Tables"

local Army = { names = { [1010] = "Tansy", [1020] = "Osk", [1030] = "Pell", [1040] = "Merrin", [1050] = "Fenn", [1060] = "Ibbet" } }

local function Scaled(level, kind, grade) return math.floor(level * kind * grade * 1e-8 + 0.5) end

-- The last digit of a reduction tells its sign.
local function Signed(value) return math.abs(value) * 10 + (value < 0 and 1 or 0) end

-- What a fighter's rows say of its strength.
function Army.Attributes(id)
    local row = Tables.Row(app.monster_cfg, id)
    local kind, level, grade = Tables.Row(app.monster_base_cfg, row.MonsterID), Tables.Row(app.monster_level_cfg, row.Level), Tables.Row(app.monster_rate_cfg, row.rate)
    local attrs = { speed = kind.Speed, psy_d_r = Signed(level.psy_d_r + kind.psy_d_r), mag_d_r = Signed(level.mag_d_r + kind.mag_d_r) }
    for _, name in ipairs { "max_hp", "atk", "def", "bre" } do attrs[name] = Scaled(level[name], kind[name], grade[name]) end
    attrs.power = Scaled(level.Power, kind.Power, grade.Power)
    for _, name in ipairs { "hit_rate", "avd_rate", "cri_rate", "cri_r_rate", "cri_dmg", "cri_dmg_r", "dmg_inc" } do attrs[name] = level[name] + kind[name] end
    return attrs
end

local function Card(id) return Tables.Row(app.card_cfg, Tables.Row(app.monster_cfg, id).CardID) end

-- What the player chose for a hero: the number of the skin, and its place on the card. Both are 0 for the usual look.
function Army.Skin(card)
    local chosen = math.floor(Save.Get("skin" .. card.id, 0))
    for place, skin in ipairs(Army.List(card.skin)) do
        if skin == chosen then return skin, place end
    end
    return 0, 0
end

local function Fighter(id, place, uid)
    local row = Tables.Row(app.monster_cfg, id)
    local set, skills = Tables.Row(app.monster_skill_cfg, row.Skill_id), {}
    for i = 0, set and set.Skills.Length - 1 or -1 do skills[i + 1] = set.Skills[i] end
    return {
        sid = id, monster_sid = id, uid = uid + place, index = place, order = place, lv = row.Level, star = row.Stars, skin_id = Army.Skin(Card(id)),
        skills = skills, attrs = Army.Attributes(id)
    }
end

-- One team for each list of fighters; 0 leaves a place empty.
function Army.Teams(lists, uid, extras)
    local teams = {}
    for number, list in ipairs(lists) do
        local fights = {}
        for place, id in ipairs(list) do
            if id > 0 then fights[#fights + 1] = Fighter(id, place, uid + number * 100) end
        end
        teams[number] = { team_num = number, fighter_type = 1, lv = 1, stone_av_lv = 0, fights = fights }
        for key, value in pairs(extras or {}) do teams[number][key] = value end
    end
    return teams
end

function Army.Figure(id)
    local _, place = Army.Skin(Card(id))
    return Card(id).BattleModelPathLow[place]
end

-- The figure that is looked at from near. Other clothes have only one.
function Army.Look(id)
    local _, place = Army.Skin(Card(id))
    return place > 0 and Army.Figure(id) or Card(id).ModelPathHi
end

-- A picture or figure of a hero, by its path, in what the player chose.
function Army.Dressed(id, path)
    local skin = Army.Skin(Card(id))
    return path .. (skin > 0 and "_" .. skin or "")
end

-- Five go along, in their places; the last one stays at home.
function Army.Order()
    local order = {}
    for id in Save.Get("lineup", "1010 1020 1030 1040 1050 1060"):gmatch("%d+") do order[#order + 1] = math.tointeger(id) end
    return order
end

function Army.Photo(id) return Army.Dressed(id, Card(id).Photo) end
function Army.Head(id) return Army.Dressed(id, Card(id).Icon) end

function Army.List(numbers)
    local list = {}
    for i = 0, numbers.Length - 1 do list[i + 1] = numbers[i] end
    return list
end

return Army
