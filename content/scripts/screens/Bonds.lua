-- What a side gains from cards that match. The next touch, wherever it is, takes it away.
local Screen = require "Screen"
local Tables = require "Tables"
local Texts = require "Texts"

local Bonds = Screen.New { layer = "InfoLayer", grows = true }
local ROWS, WIDTH, HEIGHT, ROW = 2, 620, 156, 88

local function Row(id) return id > 0 and Tables.Row(app.formation_cfg, id) or nil end

local function About(row)
    local lines = {}
    for i = 0, row.describe_att.Length - 1 do lines[i + 1] = Texts.Get(row.describe_att[i]) end
    return table.concat(lines, "\n")
end

function Bonds:OnOpen()
    local rows = {}
    for _, id in ipairs { self.arguments.eleID, math.tointeger(self.arguments.goldID) } do rows[#rows + 1] = Row(id) end
    for i = 1, ROWS do self:Fill(self.marked["obj_Bond" .. i - 1], rows[i]) end
    self:Show("obj_None", #rows == 0)
    self.marked.rect_Window.SizeDelta = { x = WIDTH, y = HEIGHT + ROW * math.max(#rows - 1, 0) }
end

function Bonds:Fill(node, row)
    node.Active = row ~= nil
    if not row then return end
    local at = node.Transform
    at:Find("Mark").Node:Get(app.LumoImage).SpriteName = row.icon
    at:Find("Name").Node:Get(app.Label).Text = Texts.Get(row.describe)
    at:Find("About").Node:Get(app.Label).Text = About(row)
end

return Bonds
