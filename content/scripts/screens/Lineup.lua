-- Five of six go along. A touched hero changes places with the one who stays at home.
local Screen = require "Screen"
local Sound = require "Sound"

local Lineup = Screen.New { grows = true }
local HEROES, TEAM = 6, 5

function Lineup:OnOpen()
    self.order = { 1010, 1020, 1030, 1040, 1050, 1060 }
    self.places = {}
    for i = 1, HEROES do self.places[i] = self.marked["lumobtn_Hero" .. i].Transform end
    self:Place()
end

function Lineup:Place()
    for i, hero in ipairs(self.order) do
        local card = self.places[(hero - 1000) // 10]
        card.AnchoredPosition = { x = -605 + i * 150 + (i > TEAM and 130 or 0), y = i > TEAM and 10 or 36 }
        card.LocalScale = i > TEAM and { x = 0.85, y = 0.85, z = 1 } or { x = 1, y = 1, z = 1 }
    end
end

function Lineup:Clicked(key)
    local card = tonumber(key:match("Hero(%d)"))
    if not card then return Screen.Clicked(self, key) end
    for i, hero in ipairs(self.order) do
        if hero == 1000 + card * 10 and i <= TEAM then
            self.order[i], self.order[HEROES] = self.order[HEROES], self.order[i]
            break
        end
    end
    Sound.Play("ui_tab")
    self:Place()
end

function Lineup:OnStart()
    local fighters = { table.unpack(self.order, 1, TEAM) }
    require("BattleFlow").Begin(self.arguments.stage or 3001, fighters)
end

return Lineup
