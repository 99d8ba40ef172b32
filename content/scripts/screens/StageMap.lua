-- The road of lamps. What was won burns, and the next lamp flickers.
local Clock = require "Clock"
local Save = require "Save"
local Screen = require "Screen"
local UIManager = require "UIManager"

local StageMap = Screen.New { grows = true }
local MERRIN, TRY, BELL_TOWER, CAMP, WALK = 1040, 3012, 3003, 0, -1
local stages, spots = { 3001, 3002, BELL_TOWER, 3014 }, { 3011, TRY, 3013, CAMP, WALK }

function StageMap.IsWon(stage) return Save.Get("won" .. stage, 0) > 0 end

function StageMap:OnOpen()
    local next
    for number, stage in ipairs(stages) do
        self:Light(number, StageMap.IsWon(stage))
        if not next and not StageMap.IsWon(stage) then next = number end
    end
    if next then self:Flicker(next) end
end

function StageMap:Light(number, isLit) self.marked["lumobtn_Stage" .. number].Transform:Find("Lit").Node.Active = isLit end

function StageMap:Flicker(number)
    if self.isClosed then return end
    self.isLit = not self.isLit
    self:Light(number, self.isLit)
    Clock.After(self.isLit and 0.1 + math.random() * 1.2 or 0.06 + math.random() * 0.5, function() self:Flicker(number) end)
end

function StageMap:Clicked(key, component, isOn)
    local place, number = key:match("_(%a+)(%d)$")
    if not place then return Screen.Clicked(self, key, component, isOn) end
    local stage = (place == "Stage" and stages or spots)[tonumber(number)]
    self:Close()
    if stage == WALK then return UIManager.Switch("Valley") end
    if stage == CAMP then return require("BattleFlow").Camp() end
    if stage == TRY then return require("BattleFlow").Begin(stage, { MERRIN }) end
    UIManager.Open(stage == BELL_TOWER and "BossHall" or "Lineup", { stage = stage })
end

return StageMap
