-- A row of tabs of which one is in front: lumobtn_<Name>0, 1, 2 ...
local Tabs = {}
local NIGHT, CREAM = { r = 0.114, g = 0.137, b = 0.251, a = 1 }, { r = 1, g = 0.945, b = 0.84, a = 1 }

function Tabs.Turn(screen, name, count, chosen)
    for i = 0, count - 1 do
        local tab = screen.marked["lumobtn_" .. name .. i].Transform
        tab:Find("On").Node.Active = i == chosen
        local text = tab:Find("Text")
        if text then text.Node:Get(app.Label).Color = i == chosen and NIGHT or CREAM end
    end
end

return Tabs
