-- Five thousand entries on a handful of nodes, a bag of as many things, and shelves that scroll within shelves.
local Cells = require "Cells"
local GalleryPage = require "GalleryPage"
local Texts = require "Texts"

local Lists = GalleryPage.New()
local MANY, SHELVES, JARS, SPEED = 5000, 40, 12, 900
local icons = { "flame", "drop", "leaf", "rock", "moon", "star", "sword", "shield", "bow", "staff", "heart", "gem", "book", "bell", "gift", "lantern" }
local slots = { "slot", "slot_green", "slot_blue", "slot_purple", "slot_orange", "slot_gold" }
local colors = {
    { r = 0.95, g = 0.45, b = 0.24, a = 1 }, { r = 0.35, g = 0.72, b = 0.79, a = 1 }, { r = 0.37, g = 0.5, b = 0.43, a = 1 },
    { r = 0.79, g = 0.47, b = 0.36, a = 1 }, { r = 0.55, g = 0.42, b = 0.66, a = 1 }, { r = 0.84, g = 0.28, b = 0.42, a = 1 },
}

-- The parts of a node are looked up once: rows come by thousands, their nodes do not.
local function PartsOf(known, node)
    local parts = known[node]
    if not parts then
        local at = node.Transform
        parts = { icon = at:Find("Icon").Node:Get(app.LumoImage), text = at:Find("Text").Node:Get(app.Label) }
        local bar = at:Find("Bar")
        parts.bar = bar and bar.Node:Get(app.Slider)
        parts.frame = node:Get(app.LumoImage)
        known[node] = parts
    end
    return parts
end

function Lists:OnOpen()
    local marked, rows, things, warden = self.marked, {}, {}, Texts.Get("gallery.warden")
    marked.scrollloopvectical_Wardens:InitItemData(MANY, function(index, node)
        local row = PartsOf(rows, node)
        row.icon.SpriteName = icons[index % #icons + 1]
        row.icon.Color = colors[index % #colors + 1]
        row.text.Text = warden .. " " .. index + 1
        row.bar.Value = index * 37 % 100 / 100
    end)
    marked.lumolooplist_Bag:StartUpdataDragInfo(MANY, function(item, index)
        local thing = PartsOf(things, item.Node)
        thing.frame.SpriteName = slots[index * 7 % #slots + 1]
        thing.icon.SpriteName = icons[index * 5 % #icons + 1]
        thing.text.Text = tostring(index + 1)
    end)
    self:FillShelves(marked.vcontainer_Shelves)
    self.frames, self.since = app.Clock.Frame, app.Clock.RealNow
    self:Every(1, function() self:Measure() end)
    self:Every(1 / 60, function() self:Run() end)
end

function Lists:FillShelves(shelves)
    local template, jar = shelves.Transform:Find("Shelf").Node, shelves.Transform:Find("Jar").Node
    local all = {}
    for i = 1, SHELVES do
        all[i] = Cells.New(shelves, template, {
            Show = function(_, node)
                local row, jars = node:Find("Row").Node:Get(app.HorizontalContainer), {}
                for k = 1, JARS do
                    jars[k] = Cells.New(row, jar, { Show = function(_, at)
                        local icon = at:Find("Icon").Node:Get(app.LumoImage)
                        icon.SpriteName = icons[(i + k * 3) % #icons + 1]
                        icon.Color = colors[(i + k) % #colors + 1]
                    end })
                end
                row:SetCellDatas(jars)
                row:Display(false)
            end,
        })
    end
    shelves:SetCellDatas(all)
    shelves:Display(false)
end

function Lists:Measure()
    local frames, now = app.Clock.Frame, app.Clock.RealNow
    self:Say("text_Rate", Texts.Get("gallery.rate", { string.format("%.0f", (frames - self.frames) / (now - self.since)) }))
    self.frames, self.since = frames, now
end

function Lists:Run()
    if not self.isRunning then return end
    local way, wardens = { x = 0, y = SPEED }, self.marked.scrollloopvectical_Wardens.Node:Get(app.ScrollArea)
    if wardens.NormalizedPosition.y <= 0 then
        self:Jump(0)
        self.isRunning = true
    end
    wardens.Velocity = way
    self.marked.lumolooplist_Bag.View.Velocity = way
end

function Lists:OnRun() self.isRunning = not self.isRunning end
function Lists:OnFirst() self:Jump(0) end
function Lists:OnMiddle() self:Jump(MANY // 2 - 1) end
function Lists:OnLast() self:Jump(MANY - 1) end

function Lists:Jump(index)
    self.isRunning = false
    self.marked.scrollloopvectical_Wardens:ScrollToIndex(index)
    self.marked.lumolooplist_Bag:ResetItemListShow(index, 0, 0)
    self.marked.vcontainer_Shelves:MoveToIndex(index * (SHELVES - 1) // (MANY - 1), 0.4)
end

return Lists
