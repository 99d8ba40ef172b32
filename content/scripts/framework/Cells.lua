-- Entries of the scrolling containers. The program speaks of them by their numbers; here each has its methods:
-- Show when it has come into view on `self.node`, Hide when it has left it.
local Cells = {}
local known, last = {}, 0

function Cells.New(container, template, fields, width, height)
    last = last + 1
    fields.UID = last
    known[last] = fields
    return app.CellUtilities.CreateNormalCell(template, container, fields, width or 0, height or 0)
end

function Cells.Shown(uid)
    local cell = known[uid]
    cell.node = cell.HostBaseCell.CellNode
    if cell.Show then cell:Show(cell.node.Transform) end
end

function Cells.Hidden(uid)
    local cell = known[uid]
    if cell and cell.Hide then cell:Hide() end
end

function Cells.Ended(uid) known[uid] = nil end

return Cells
