-- A flame while a battle is being prepared. The bar runs after what has arrived.
local Clock = require "Clock"
local Screen = require "Screen"

local BattleWait = Screen.New { layer = "LoadingLayer", part = 0 }
local PACE = 0.25

function BattleWait:OnOpen() self:Run() end
function BattleWait:OnBack() end

-- First what is fetched, then who fights: the bar never runs back.
function BattleWait:SetProgress(part) self.part = math.max(self.part, part) end

function BattleWait:Run()
    if self.isClosed then return end
    local bar = self.marked.slider_Progress
    bar.Value = bar.Value + (self.part - bar.Value) * PACE
    Clock.After(0, function() self:Run() end)
end

-- A battle begins to be prepared. Pictures of its place hang beside the flame.
function BattleWait:Hang(pictures)
    self.part = 0
    for i, path in ipairs(pictures) do
        self.marked["lumorawimage_Look" .. i]:LoadImage(path, function(image) if image then image.Transform.Parent.Node.Active = true end end)
    end
end

return BattleWait
