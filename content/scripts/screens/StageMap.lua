-- The road of lamps, to be looked at from near and far. What was won burns, and the next lamp flickers.
local Army = require "Army"
local Clock = require "Clock"
local Goals = require "Goals"
local Loader = require "Loader"
local Save = require "Save"
local Screen = require "Screen"
local UIManager = require "UIManager"

local StageMap = Screen.New { grows = true }
local TANSY, MERRIN, TRY, BELL_TOWER, LAST_WAY, PRACTICE, CAMP, WALK = 1010, 1040, 3012, 3003, 3010, 3014, 0, -1
local stages, spots = { 3001, 3002, BELL_TOWER }, { 3011, TRY, 3013, CAMP, WALK, PRACTICE }
local STARS, WIDTH, HEIGHT, NEAREST, WHEEL = 3, 1040, 510, 1.8, 400
local FRAME, STEP = 0.03, 0.05
-- A lamp of the road that burns since the last fights, and hasn't been looked at.
local fresh

-- One of the ways to fight the tower's keeper.
function StageMap.IsTower(stage) return stage >= BELL_TOWER and stage <= LAST_WAY end

function StageMap.IsWon(stage) return Save.Get("won" .. stage, 0) > 0 end

-- The tower's lamp burns whichever way its keeper was beaten, and the way with the most stars counts.
local function Best(stage)
    local best = stage
    for way = stage, stage == BELL_TOWER and LAST_WAY or stage do
        if StageMap.IsWon(way) and (not StageMap.IsWon(best) or Goals.Stars(way) > Goals.Stars(best)) then best = way end
    end
    return best
end

local function Burns(stage) return StageMap.IsWon(Best(stage)) end

-- How many of the road's lamps burn, and how many there are.
function StageMap.Lamps()
    local lit = 0
    for _, stage in ipairs(stages) do if Burns(stage) then lit = lit + 1 end end
    return lit, #stages
end

function StageMap.Win(stage)
    local lamps = StageMap.Lamps()
    Save.Set("won" .. stage, 1)
    if StageMap.Lamps() > lamps then fresh = math.min(stage, BELL_TOWER) end
end

function StageMap:OnOpen()
    local map = self.marked.obj_Map:Get(app.ScrollView)
    map:setScaleRange(WIDTH, HEIGHT, 1, NEAREST)
    map.ScaleInvFactor = WHEEL
    local lit = fresh
    fresh = nil
    for number, stage in ipairs(stages) do
        StageMap.Count(self.marked["lumobtn_Stage" .. number], Best(stage))
        self:Light(number, Burns(stage) and stage ~= lit)
    end
    self:Pave(lit)
    for number, stage in ipairs(spots) do StageMap.Count(self.marked["lumobtn_Spot" .. number], stage) end
    if lit then Clock.After(0.5, function() self:Kindle(lit) end) else self:LookAhead() end
end

-- What was won shows its stars.
function StageMap.Count(sign, stage)
    local stars = sign.Transform:Find("Stars")
    stars.Node.Active = StageMap.IsWon(stage) and #Goals.Texts(stage) > 0
    for i = 1, STARS do stars:Find("Star" .. i - 1).Node.Active = i <= Goals.Stars(stage) end
end

function StageMap:Light(number, isLit) self.marked["lumobtn_Stage" .. number].Transform:Find("Lit").Node.Active = isLit end

function StageMap:Darken(number, part) self.marked["image_Night" .. number].Color = { r = 1, g = 1, b = 1, a = part } end

-- The road up to a lamp burns, and the night around it goes.
function StageMap:Burn(number, part)
    self.marked["image_Light" .. number].FillAmount = part
    self:Darken(number, 1 - part)
end

-- It burns up to the first lamp that is out, or that is about to burn.
function StageMap:Pave(lit)
    for number, stage in ipairs(stages) do
        if stage == lit or not Burns(stage) then return end
        self:Burn(number, 1)
    end
end

function StageMap:RunOn()
    if self.isClosed then return end
    for number, stage in ipairs(stages) do
        local burnt = self.marked["image_Light" .. number].FillAmount
        if not Burns(stage) then return end
        if burnt < 1 then
            self:Burn(number, math.min(burnt + STEP, 1))
            return Clock.After(FRAME, function() self:RunOn() end)
        end
    end
end

-- Whoever comes from a fight sees its lamp catch fire, and then the road.
function StageMap:Kindle(stage)
    if self.isClosed then return end
    for number, at in ipairs(stages) do
        if at == stage then
            Loader.Instance("Effect/Duskhollow/ui_lamp_lights", self.marked["lumobtn_Stage" .. number].Transform, function(light)
                if self.isClosed then return end
                Loader.Settle(light)
                for name, picture in pairs { Raises = "Images/Map/tansy_raises", Strikes = "Images/Map/tansy_strikes" } do
                    light:Find("Tansy/" .. name).Node:Get(app.LumoRawImage):LoadImage(Army.Dressed(TANSY, picture))
                end
                Clock.After(0.45, function() if not self.isClosed then self:Light(number, true) end end)
                Clock.After(2.2, function() if not self.isClosed then light.Node:Destroy() end end)
            end)
        end
    end
    Clock.After(0.8, function() self:RunOn() end)
    Clock.After(2.2, function() self:LookAhead() end)
end

-- The first lamp that is still out.
function StageMap:LookAhead()
    for number, stage in ipairs(stages) do
        if not Burns(stage) then return self:Flicker(number) end
    end
end

function StageMap:Flicker(number)
    if self.isClosed then return end
    self.isLit = not self.isLit
    self:Light(number, self.isLit)
    self:Darken(number, self.isLit and 0.7 or 1)
    Clock.After(self.isLit and 0.1 + math.random() * 1.2 or 0.06 + math.random() * 0.5, function() self:Flicker(number) end)
end

function StageMap:Clicked(key, component, isOn)
    local place, number = key:match("_(%a+)(%d)$")
    if not place then return Screen.Clicked(self, key, component, isOn) end
    local stage = (place == "Stage" and stages or spots)[tonumber(number)]
    if stage == WALK then return UIManager.Switch("Valley") end
    if stage == CAMP then return require("BattleFlow").Camp() end
    if stage == TRY then return require("BattleFlow").Begin(stage, { MERRIN }) end
    if stage == PRACTICE then return require("BattleFlow").Practise() end
    self:LeadTo(stage == BELL_TOWER and "BossHall" or "Lineup", { stage = stage, back = self.name })
end

return StageMap
