-- Five of six go along, each in a place of the field. Whoever is held can be carried to another place; a touched hero changes
-- places with the one who stays at home.
local Army = require "Army"
local Goals = require "Goals"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"
local Tables = require "Tables"
local Texts = require "Texts"

local Lineup = Screen.New { grows = true }
local TEAM, HOME, FIRST_LAMP, FOES, GOALS = 5, 6, 3001, 4, 3

function Lineup:OnOpen()
    self.stage, self.order = self.arguments.stage or FIRST_LAMP, Army.Order()
    app.LuaBehaviour.AddLuaBehaviour(self.node, self.name)
    self:Announce()
    self:Arrange()
    for place = 1, HOME do self:Fill(place) end
end

-- Where it goes, who waits there, and what earns a star.
function Lineup:Announce()
    self:Say("text_Stage", Texts.Get("stage." .. self.stage))
    if tostring(Tables.Row(app.monster_group_cfg, self.stage).GroupType) == "SoulDuel" then self.marked.obj_Home:Get(app.Label).Text = Texts.Get("lineup.last") end
    local foes, known = {}, {}
    for _, wave in ipairs(Army.List(Tables.Row(app.monster_group_cfg, self.stage).DefaultDefenserSids)) do
        for _, id in ipairs(Army.List(wave)) do
            local card = id > 0 and Tables.Row(app.monster_cfg, id).CardID
            if card and not known[card] then foes[#foes + 1], known[card] = Tables.Row(app.card_cfg, card), true end
        end
    end
    for i = 1, FOES do
        self:Show("obj_Foe" .. i - 1, foes[i] ~= nil)
        if foes[i] then self.marked["obj_Foe" .. i - 1].Transform:Find("Picture").Node:Get(app.LumoRawImage):LoadImage(foes[i].Icon) end
    end
    local goals = Goals.Texts(self.stage)
    for i = 1, GOALS do
        self:Show("obj_Goal" .. i - 1, goals[i] ~= nil)
        if goals[i] then self:Write("obj_Goal" .. i - 1, goals[i]) end
    end
end

-- As on the field: the foes come from the right, and who stands farther away stands higher.
function Lineup:Arrange()
    local field = Tables.Row(app.monster_group_cfg, self.stage).Pos_Cfg.AttackerPos
    for place = 1, TEAM do
        local x, z = field[place - 1][0], field[place - 1][2]
        self.marked["rect_Place" .. place - 1].AnchoredPosition = { x = 175 + x * 150 + z * 20, y = z * 98 }
    end
end

local function Dress(card, hero)
    local look = Tables.Row(app.card_cfg, Tables.Row(app.monster_cfg, hero).CardID)
    card:Find("Picture").Node:Get(app.LumoRawImage):LoadImage(Army.Photo(hero))
    card:Find("Tag/Text").Node:Get(app.Label).Text = Texts.Get(look.Name)
end

function Lineup:CardAt(place) return self.marked["lumobtn_Hero" .. place - 1].Transform:Find("Card") end

function Lineup:Fill(place) Dress(self:CardAt(place), self.order[place]) end

function Lineup:Change(one, other)
    self.order[one], self.order[other] = self.order[other], self.order[one]
    Save.Set("lineup", table.concat(self.order, " "))
    Sound.Play("ui_tab")
    self:Fill(one)
    self:Fill(other)
end

function Lineup:Clicked(key, component, isOn)
    local number = tonumber(key:match("Hero(%d)"))
    if not number then return Screen.Clicked(self, key, component, isOn) end
    if not self.carried and number < TEAM then self:Change(number + 1, HOME) end
end

-- Where the hero was, the place is empty.
function Lineup:Carry(report)
    local picture = self.marked.rect_Carried
    if not self.carried then
        self.carried = report.Index
        Dress(picture, self.order[report.Index])
        self:Hold(true)
    end
    picture.Position = report.Position
end

function Lineup:Drop(report)
    self:Hold(false)
    self.carried = nil
    if report.ToIndex then self:Change(report.FromIndex, report.ToIndex) end
end

function Lineup:Hold(isHeld)
    self.marked.rect_Carried.Node.Active = isHeld
    self:CardAt(self.carried).Node.Active = not isHeld
end

function Lineup:OnStart()
    require("BattleFlow").Begin(self.stage, { table.unpack(self.order, 1, TEAM) })
end

return Lineup
