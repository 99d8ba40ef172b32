-- Everybody whom the warden has met, friend or foe, on a small stage with what they can do.
local Army = require "Army"
local Deeds = require "Deeds"
local Loader = require "Loader"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"
local Tables = require "Tables"
local Tabs = require "Tabs"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Roster = Screen.New { grows = true }
local IDLE, HABIT, HABIT_SECONDS, SKILLS = 4, 16, 2.7, 5
-- How much of the world the small stage shows; the tallest need more of it.
local ROOM, TALL = 0.78, { [103] = 0.85, [202] = 0.98, [205] = 1.15, [207] = 0.95 }
local cards = { 101, 102, 103, 104, 105, 106, 206, 201, 202, 203, 204, 205, 207 }
local elements = {
    [0] = { icon = "friends", color = { r = 1, g = 0.945, b = 0.84, a = 1 }, card = { r = 0.37, g = 0.4, b = 0.62, a = 1 } },
    { name = "Fire", icon = "flame", color = { r = 0.95, g = 0.45, b = 0.24, a = 1 } }, { name = "Water", icon = "drop", color = { r = 0.35, g = 0.72, b = 0.79, a = 1 } },
    { name = "Air", icon = "leaf", color = { r = 0.46, g = 0.63, b = 0.53, a = 1 } }, { name = "Earth", icon = "rock", color = { r = 0.79, g = 0.47, b = 0.36, a = 1 } },
    { name = "Thd", icon = "moon", color = { r = 0.55, g = 0.42, b = 0.66, a = 1 } }, { name = "God", icon = "star", color = { r = 1, g = 0.77, b = 0.35, a = 1 } },
}
-- Of the strongest in town.
local stats = { { "max_hp", 45000 }, { "atk", 4200 }, { "def", 1200 }, { "bre", 800 } }

local function ElementOf(card)
    for number = 1, #elements do if tostring(card.Elements) == elements[number].name then return number end end
    return 0
end

-- What a skill takes, and how soon it comes again.
local function Cost(skill)
    if skill.MPCost > 0 then return Texts.Get("hero.cost", { skill.MPCost }) end
    if tostring(skill.SkillBeControl) == "PassiveSkill" then return Texts.Get("hero.passive") end
    return Texts.Get("hero.pause", { string.format("%g", skill.IntervalCD) })
end

function Roster:OnOpen()
    for number = 0, #elements do
        local disc = self.marked["lumobtn_Element" .. number]
        disc.Node:Get(app.Image).Color = elements[number].color
        disc.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = elements[number].icon
    end
    local drag = self.marked.lumodrag_Turn
    drag.OnDragMoveEx = function(x) self.turn = (self.turn or 180) - x * 0.5 self:Turn() end
    app.EventTriggerListener.Get(drag.Node).onClick = function() self:Touch() end
    self.id = cards[1]
    self:Sort(0)
    self:Choose(cards[1])
end

function Roster:Sort(element)
    self.shown = {}
    for _, id in ipairs(cards) do
        if element == 0 or ElementOf(Tables.Row(app.card_cfg, id)) == element then self.shown[#self.shown + 1] = id end
    end
    Tabs.Turn(self, "Element", #elements + 1, element)
    self.marked.lumolooplist_Cast:StartUpdataDragInfo(#self.shown, function(item, index) self:Fill(item.Node, self.shown[index + 1]) end)
end

function Roster:Fill(node, id)
    if not id then return end
    local card, at = Tables.Row(app.card_cfg, id), node.Transform
    local element = elements[ElementOf(card)]
    node:Get(app.Image).Color = element.card or element.color
    at:Find("Head").Node:Get(app.LumoRawImage):LoadImage(Army.Head(id * 10))
    at:Find("Text").Node:Get(app.Label).Text = Texts.Get(card.Name)
    at:Find("On").Node.Active = id == self.id
    self:WhenPressed(node, function()
        if id == self.id then return end
        if self.chosen and not self.chosen:IsNull() then self.chosen.Active = false end
        self.chosen = at:Find("On").Node
        self.chosen.Active = true
        self:Choose(id)
    end)
    if id == self.id then self.chosen = at:Find("On").Node end
end

function Roster:Choose(id)
    local card = Tables.Row(app.card_cfg, id)
    local _, worn = Army.Skin(card)
    self.id, self.card, self.look = id, card, worn + 1
    self.looks = { card.ModelPathHi }
    for i = 1, card.BattleModelPathLow.Length - 1 do self.looks[#self.looks + 1] = card.BattleModelPathLow[i] end
    self.skins = #self.looks
    self.looks[#self.looks + 1] = Army.List(card.TransModelPath)[1]
    self.marked.lumobtn_Look.Node.Active = #self.looks > 1
    self.marked.image_Light.Color = elements[ElementOf(card)].color
    local element = ElementOf(card)
    self.marked.lumoimage_Element.SpriteName, self.marked.lumoimage_Element.Color = elements[element].icon, elements[element].color
    self:Say("text_Element", Texts.Get("element." .. element))
    self.marked.lumobtn_Fight.Node.Active = tostring(card.UnitType) == "Master"
    self:Say("text_Name", Texts.Get(card.Name))
    self:Say("text_About", Texts.Get("hero." .. id))
    local attributes = Army.Attributes(id * 10)
    for i, stat in ipairs(stats) do
        self.marked["slider_Stat" .. i - 1].Value = math.min(attributes[stat[1]] / stat[2], 1)
        self:Say("text_Stat" .. i - 1, tostring(attributes[stat[1]]))
    end
    self:ShowSkills()
    self:Invite()
    if Save.Get("met" .. id, 0) == 0 then
        Save.Set("met" .. id, 1)
        Deeds.Done("met")
    end
end

-- The skills of a friend are on its card, those of a foe with its fighter.
function Roster:ShowSkills()
    local skills = Army.List(self.card.Skills)
    if #skills == 0 then skills = Army.List(Tables.Row(app.monster_skill_cfg, Tables.Row(app.monster_cfg, self.id * 10).Skill_id).Skills) end
    self.skills = {}
    for i = 1, SKILLS do
        local row = skills[i] and Tables.Row(app.card_skills_cfg, skills[i])
        self.skills[i] = row
        local disc = self.marked["lumobtn_Skill" .. i - 1]
        disc.Node.Active = row ~= nil
        if row then disc.Transform:Find("Icon").Node:Get(app.LumoRawImage):LoadImage(row.icon) end
    end
    self:Explain(1)
end

function Roster:Explain(number)
    Tabs.Turn(self, "Skill", SKILLS, number - 1)
    local skill = self.skills[number]
    self:Say("text_Skill", skill and Texts.Get(skill.name1) or "")
    self:Say("text_SkillAbout", skill and Texts.Get(skill.describe1) or "")
    self:Say("text_SkillCost", skill and Cost(Tables.Row(app.battle_skill_cfg, skill.skills[0])) or "")
end

-- Whoever stood there before goes when the next one has come.
function Roster:Invite()
    local path = self.looks[self.look]
    Loader.Instance(path, nil, function(figure)
        if self.isClosed or self.looks[self.look] ~= path then return figure.Node:Destroy() end
        local before = self.figure
        self.figure, self.turn = figure, 180
        local room = TALL[self.id] or ROOM
        self.marked.lumorawimage_Figure.Node:Get(app.RenderToTexture):RenderToRT(figure.Node, 800, 800, room, { x = 0, y = 0.08 - room * 0.9, z = 10 })
        if before and not before:IsNull() then before.Node:Destroy() end
        self:Turn()
        self:Act(IDLE)
    end)
end

function Roster:Turn() if self.figure then self.figure.LocalEuler = { x = 0, y = self.turn, z = 0 } end end
function Roster:Act(state) self.figure.Node:Get(app.Animator):SetParameter("state", state) end

function Roster:Touch()
    if not self.figure then return end
    Sound.Play("ui_tab")
    self:Act(HABIT)
    local figure = self.figure
    require("Clock").After(HABIT_SECONDS, function() if not self.isClosed and self.figure == figure then self:Act(IDLE) end end)
end

function Roster:Clicked(key, component, isOn)
    local name, number = key:match("_(%a+)(%d)$")
    if not name then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    if name == "Skill" then self:Explain(tonumber(number) + 1) else self:Sort(tonumber(number)) end
end

-- What is looked at is worn in the next fight. A transformation only comes with its skill.
function Roster:OnLook()
    Sound.Play("ui_open")
    self.look = self.look % #self.looks + 1
    if self.look <= self.skins then Save.Set("skin" .. self.id, self.look > 1 and self.card.skin[self.look - 2] or 0) end
    self.marked.lumolooplist_Cast:RefreshAllShowItem()
    self:Invite()
end

function Roster:OnFight()
    self:Close()
    UIManager.Open("StageMap")
end

function Roster:OnClose() if self.figure and not self.figure:IsNull() then self.figure.Node:Destroy() end end

return Roster
