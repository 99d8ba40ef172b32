-- News that come when they are pulled, places that unfold, a map to zoom into, a calendar and a long letter.
local GalleryPage = require "GalleryPage"
local Sound = require "Sound"
local Texts = require "Texts"
local Warden = require "Warden"

local Scrolling = GalleryPage.New()
local DAYS, PLACES = 1000, 5
local FIRST, SECOND, THIRD = 1, 2, 3

function Scrolling:OnOpen()
    self:OpenNews()
    self:OpenTree()
    self:OpenMap()
    self:Say("text_Letter", Texts.Get("gallery.letter", { Warden.Name() }))
    self.marked.scrollloophorizontal_Days:InitItemData(DAYS, function(index, day)
        day.Transform:Find("Text").Node:Get(app.Label).Text = tostring(index + 1)
    end)
end

function Scrolling:OpenNews()
    local list = self.marked.obj_News:Get(app.LumoScrollRect)
    local line = list.Content:Find("Line").Node
    line.Active, self.news = false, 0
    local function Add(isFirst)
        self.news = self.news + 1
        local new = line:Clone(list.Content)
        new.Active = true
        new.Transform:Find("Text").Node:Get(app.Label).Text = self.news .. "  " .. Texts.Get("gallery.news" .. self.news % 4)
        if isFirst then new.Transform.SiblingIndex = 0 end
    end
    for _ = 1, 5 do Add() end
    list.onUpdateHeadEngineEvent:Add(function() Sound.Play("ui_open") Add(true) end)
    list.onUpdateFootEngineEvent:Add(function() Sound.Play("ui_open") Add() end)
end

-- Each place has two lamps, and the first lamp a keeper.
function Scrolling:OpenTree()
    local maker = self.marked.obj_Makers:Get(app.ScrollLoopUIManger)
    local function Name(row, text, folds)
        local head = row.Transform:Find("Head")
        head:Find("Text").Node:Get(app.Label).Text = text
        head.Node:Get(app.LumoButton).Clicked:Add(function()
            row:Btn_PointDown()
            if folds then row:Btn_FoldSubList(not row.M_IsFold) end
            Sound.Play("ui_tab")
        end)
    end
    maker:InitItemData(PLACES, function(index, rows)
        local place, lamp, other, keeper = rows[0], rows[1], rows[2], rows[3]
        place:Init(nil, FIRST)
        lamp:Init(place, SECOND)
        other:Init(place, SECOND)
        keeper:Init(lamp, THIRD)
        place:HasSubObj()
        lamp:HasSubObj()
        Name(place, Texts.Get("gallery.place" .. index), true)
        Name(lamp, Texts.Get("gallery.lamp"), true)
        Name(other, Texts.Get("gallery.darklamp"))
        Name(keeper, Texts.Get(70101 + index))
    end, 0, 0)
    maker:UpdateCount(PLACES)
end

function Scrolling:OpenMap()
    local map = self.marked.obj_Map:Get(app.ScrollView)
    local valley, pin = map.Content, map.Content:Find("Pin")
    map:setScaleRange(428, 216, 0.36, 1)
    map:setScale(0.36)
    map.OnClickCallBack = function(position)
        local isHit, place = valley:ScreenToLocal(position, app.UIModel.Inst.UICamera)
        if not isHit then return end
        pin.Node.Active = true
        pin.AnchoredPosition = place
        Sound.Play("ui_tab")
    end
    self.map = map
end

function Scrolling:OnZoom() self.map:toggleScale() end

return Scrolling
