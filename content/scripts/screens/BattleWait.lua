local Screen = require "Screen"

local BattleWait = Screen.New { layer = "LoadingLayer" }

function BattleWait:SetProgress(part) if self.marked then self.marked.slider_Progress.Value = part end end
function BattleWait:OnBack() end

return BattleWait
