-- What the battle explains: the two lessons of a first fight, each once, and what a touched skill of a boss does.
local Clock = require "Clock"
local Hud = require "Hud"
local Save = require "Save"
local Texts = require "Texts"

local Guide = {}
local LOOK_AGAIN, SECONDS, JOINT_SKILLS = 0.3, 8, 3

GuideManager = { CSGetGuide = function() return false end }

local function View() return app.BattleManager.IsBattleRun and app.BattleManager.Inst.View or nil end

-- Both lessons point at what glows: a joint skill that can be dragged, and the card of a hero with a great skill.
local lessons = {
    { name = "taughtJoint", text = "guide.joint", Ready = function(view)
        for i = 0, JOINT_SKILLS - 1 do
            local skill = view.Transform:Find("UIRoot/SkillsRoots/JointSkillGroup/" .. i)
            if skill:Find("Glow").Node.ActiveInScene then return skill end
        end
    end },
    { name = "taughtCard", text = "guide.card", Ready = function(view, heroes)
        for _, hero in ipairs(heroes) do
            local card = view.SkillView:GetSkillItem(hero)
            if card and card.Transform:Find("root/card/ef_card_loop").Node.ActiveInScene then return card.Transform end
        end
    end },
}

-- One after the other, as soon as there is something to point at.
function Guide.Watch(heroes)
    local view = View()
    if not view then return end
    for _, lesson in ipairs(lessons) do
        if Save.Get(lesson.name, 0) == 0 then
            local at, wait = lesson.Ready(view, heroes), LOOK_AGAIN
            if at then
                Save.Set(lesson.name, 1)
                Hud.Point(at, Texts.Get(lesson.text), SECONDS, function() return View() == view and lesson.Ready(view, heroes) ~= nil end)
                wait = SECONDS
            end
            return Clock.After(wait, function() Guide.Watch(heroes) end)
        end
    end
end

function Guide.Explain(skill)
    local row = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.card_skills_cfg, skill)
    if row then Hud.Tell(Texts.Get(row.name1) .. "\n" .. Texts.Get(row.describe1), 4) end
end

return Guide
