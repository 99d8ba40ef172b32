-- What the battle explains: the two lessons of a first fight, each once, and what a touched skill of a boss does.
local Clock = require "Clock"
local Hud = require "Hud"
local Save = require "Save"
local Tables = require "Tables"
local Texts = require "Texts"

local Guide = {}
local LOOK_AGAIN, TO_READ, SECONDS, JOINT_SKILLS = 0.3, 1.5, 8, 3

GuideManager = { CSGetGuide = function() return false end }

local function View() return app.BattleManager.IsBattleRun and app.BattleManager.Inst.View or nil end

-- The buttons of the joint skills, one after the other.
function Guide.JointSkills(view)
    local i, group = -1, view.Transform:Find("UIRoot/SkillsRoots/JointSkillGroup")
    return function()
        i = i + 1
        return i < JOINT_SKILLS and group:Find(tostring(i)) or nil
    end
end

-- Both lessons point at what glows: a joint skill that can be dragged, and the card of a hero with a great skill.
local lessons = {
    { name = "taughtJoint", text = "guide.joint", Ready = function(view)
        for skill in Guide.JointSkills(view) do
            local glow = skill:Find("Glow").Node
            -- what comes by itself glows all the time
            if glow.ActiveInScene and skill:Find("Drag").Node.ActiveInScene then return skill, glow end
        end
    end },
    { name = "taughtCard", isCard = true, text = "guide.card", Ready = function(view, heroes)
        for _, hero in ipairs(heroes) do
            local card = view.SkillView:GetSkillItem(hero)
            local glow = card and card.Transform:Find("root/card/ef_card_loop").Node
            if glow and glow.ActiveInScene then return card.Transform, glow end
        end
    end },
}

-- The player's last order was what the lesson teaches.
local function IsDone(lesson)
    local orders = app.BattleManager.Inst.Scene.Cmd:GetPlayerAllAction()
    local last = orders.Count > 0 and orders[orders.Count - 1]
    return last and tostring(last) == "UseSkillCmd" and last.IsMasterSkill == (lesson.isCard == true)
end

-- One after the other, as soon as there is something to point at. What was neither read nor done comes again.
local function Watch(view, heroes)
    if View() ~= view then return end
    for _, lesson in ipairs(lessons) do
        if Save.Get(lesson.name, 0) == 0 then
            local function Next() Watch(view, heroes) end
            local function IsFought() return View() == view and app.BattleManager.Inst.Scene.Battle.IsRunnig end
            local at, glow
            if IsFought() then at, glow = lesson.Ready(view, heroes) end
            if not at then return Clock.After(LOOK_AGAIN, Next) end
            return Hud.Point(at, lesson.isCard, Texts.Get(lesson.text), SECONDS, function() return IsFought() and glow.ActiveInScene end, function(seconds)
                if seconds > TO_READ or IsFought() and IsDone(lesson) then Save.Set(lesson.name, 1) end
                Next()
            end)
        end
    end
end

-- The fight that is there now, and no other after it.
function Guide.Watch(heroes)
    local view = View()
    if view then Watch(view, heroes) end
end

function Guide.Explain(skill)
    local row = Tables.Row(app.card_skills_cfg, skill)
    if row then Hud.Tell(Texts.Get(row.name1) .. "\n" .. Texts.Get(row.describe1), 4) end
end

return Guide
