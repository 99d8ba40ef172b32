-- The first lesson: as soon as a joint skill is ready, the player hears how to use it. Once.
local Hud = require "Hud"
local Save = require "Save"
local Texts = require "Texts"

local Guide = {}
local JOINT_SKILL_READY = 24

GuideManager = { CSGetGuide = function() return false end }

function Guide.Moment(moment)
    if moment.battleGuideType ~= JOINT_SKILL_READY or Save.Get("taughtJoint", 0) > 0 then return end
    Save.Set("taughtJoint", 1)
    Hud.Tell(Texts.Get("guide.joint"))
end

return Guide
