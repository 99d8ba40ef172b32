-- Cells made from one node of a screen, which itself stays hidden.
local List = {}
List.__index = List

function List.New(sample)
    sample.Active = false
    return setmetatable({ sample = sample, cells = {} }, List)
end

function List:Show(entries, fill)
    for i, entry in ipairs(entries) do
        local cell = self.cells[i] or self.sample:Clone(self.sample.Transform.Parent)
        self.cells[i] = cell
        cell.Active = true
        fill(cell, entry, i)
    end
    for i = #entries + 1, #self.cells do self.cells[i].Active = false end
end

return List
