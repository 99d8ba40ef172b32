local Screen = require "Screen"

local BattleWait = Screen.New { layer = "LoadingLayer" }

function BattleWait:SetProgress(part) if self.marked then self.marked.slider_Progress.Value = part end end
function BattleWait:OnBack() end

-- Pictures of the place, beside the flame.
function BattleWait:Hang(pictures)
    for i, path in ipairs(pictures) do
        self.marked["lumorawimage_Look" .. i]:LoadImage(path, function(image) if image then image.Transform.Parent.Node.Active = true end end)
    end
end

return BattleWait
