-- Everything that can happen to a fighter, at the touch of a disc: to the straw warden, or to the first hero.
local Screen = require "Screen"
local Sound = require "Sound"
local Tabs = require "Tabs"
local Texts = require "Texts"

local PracticePost = Screen.New { layer = "InfoLayer" }
local STROKE = 101021
local HARM, HELP, HOLD = { r = 0.84, g = 0.28, b = 0.42, a = 1 }, { r = 0.46, g = 0.63, b = 0.53, a = 1 }, { r = 0.55, g = 0.42, b = 0.66, a = 1 }
local effects = {
    { 30151, "flame", HARM }, { 30152, "drop", HARM }, { 30153, "leaf", HARM }, { 30154, "rock", HARM }, { 30155, "moon", HARM }, { 30156, "star", HARM },
    { 30201, "burn", HARM }, { 30202, "poison", HARM }, { 30203, "bleed", HARM }, { 30204, "battle", HARM },
    { 30501, "stun", HOLD }, { 30502, "next", HOLD }, { 30503, "buff_up", HOLD }, { 30511, "freeze", HOLD }, { 30512, "stone", HOLD }, { 30513, "taunt", HOLD },
    { 30514, "silence", HOLD }, { 30516, "sleep", HOLD }, { 30517, "hide", HOLD }, { 30518, "minus", HOLD }, { 30519, "refresh", HOLD }, { 30520, "close", HOLD },
    { 31205, "question", HOLD }, { 30402, "slow", HOLD },
    { 30111, "heal", HELP }, { 30301, "shield", HELP }, { 30401, "sword", HELP }, { 30403, "haste", HELP }, { 30521, "armour", HELP }, { 30522, "undying", HELP },
    { 30531, "check", HELP }, { 30532, "buff_down", HELP }, { 30601, "link", HELP }, { 30602, "thorns", HELP }, { 31430, "skip", HELP }, { 31402, "heart", HELP },
}

function PracticePost:OnOpen()
    self.target = 0
    Tabs.Turn(self, "Target", 2, self.target)
    self:Say("text_Effect", Texts.Get("post.title"))
    self.marked.lumolooplist_Effects:StartUpdataDragInfo(#effects, function(item, index)
        local id, icon, color = table.unpack(effects[index + 1])
        item.Node:Get(app.Image).Color = color
        item.Node.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = icon
        self:WhenPressed(item.Node, function() self:Try(id) end)
    end)
end

function PracticePost:Try(id)
    local battle = app.BattleManager.Inst.Scene.Battle
    local hero = battle.Attackers.AllFighters[0]
    local target = self.target == 0 and battle.Defenders.AllFighters[0] or hero
    Sound.Play("ui_tab")
    self:Say("text_Effect", Texts.Get("effect." .. id))
    target.Effect:AddEffect(id, hero.Uid, hero.Data:FindSkill(STROKE), nil)
end

function PracticePost:Clicked(key, component, isOn)
    local number = tonumber(key:match("Target(%d)"))
    if not number then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    self.target = number
    Tabs.Turn(self, "Target", 2, number)
end

-- The fight behind it rests.
function PracticePost:OnBack() require("BattleFlow").Rest() end

return PracticePost
