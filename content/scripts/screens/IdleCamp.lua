-- The heroes sit round the fire and chase off whatever comes. The chest fills by itself, also while nobody looks.
local BattleFlow = require "BattleFlow"
local Clock = require "Clock"
local Purse = require "Purse"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"

local IdleCamp = Screen.New { layer = "InfoLayer" }
local COINS_AN_HOUR, MOST_HOURS, HOUR = 720, 8, 3600

function IdleCamp:OnOpen()
    -- Whoever has set the clock back begins anew too.
    if (tonumber(Save.Get("camped")) or math.huge) > os.time() then self:Empty() end
    self:Follow()
    self:Count()
end

function IdleCamp:Empty() Save.Set("camped", tostring(os.time())) end
function IdleCamp:Coins() return math.floor(math.min((os.time() - tonumber(Save.Get("camped"))) / HOUR, MOST_HOURS) * COINS_AN_HOUR) end

function IdleCamp:Count()
    if self.isClosed then return end
    self:Tell()
    Clock.After(1, function() self:Count() end)
end

function IdleCamp:Tell() self:Write("lumobtn_Take", "+" .. Purse.Written(self:Coins())) end

-- Each new band brings something else.
function IdleCamp:Follow()
    if self.marked then self.marked.obj_Drops:Get(app.AfkShowDropEff):SetData(true, math.random() < 0.5, math.random() < 0.3) end
end

function IdleCamp:OnTake()
    if self:Coins() < 1 then return Sound.Play("ui_refuse") end
    Sound.Play("ui_reward")
    Purse.Earn(self:Coins())
    self:Empty()
    self:Tell()
end

function IdleCamp:OnHome() BattleFlow.BreakCamp() end
function IdleCamp:OnBack() self:OnHome() end

return IdleCamp
