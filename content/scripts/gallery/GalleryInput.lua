-- Fields for names, secrets, numbers and notes, and a chat in which the heroes answer.
local Army = require "Army"
local Clock = require "Clock"
local Emoji = require "Emoji"
local GalleryPage = require "GalleryPage"
local Sound = require "Sound"
local Texts = require "Texts"

local Input = GalleryPage.New()
local TANSY, ROOM, WIDEST, EDGE, ANSWERS = 1010, 14, 460, 16, 5
local heroes = { "Osk", "Pell", "Merrin", "Fenn", "Ibbet" }

function Input:OnOpen()
    local marked = self.marked
    local function Count(name) self:Say("text_Room", app.GlobalExtends.GetUWidthLength(name) .. " / " .. ROOM) end
    Count("")
    marked.lumoinputfield_Name.onValueChange:Add(Count)
    marked.lumoinputfield_Say.onEndEdit:Add(function()
        if app.Keyboard.WasPressed(app.KeyCode.Return) then self:OnSend() end
    end)
    for i = 1, #Emoji.codes do
        app.ResourceManager.Instance:LoadSprite(Emoji.Picture(i), function(sprite)
            if not self.isClosed then marked["lumobtn_Emoji" .. i - 1].TargetGraphic.Sprite = sprite end
        end)
    end
    self.said = {}
    self.list = marked.scrollloopvectical_Said
    self.measure = self.list.Transform:Find("Said/Bubble/Text").Node:Get(app.ExtendText)
    self.list:InitItemData(0, function(index, row) self:Fill(self.said[index + 1], row) end)
    for i = 1, 3 do self:Add(heroes[i], Texts.Get("gallery.answer" .. i)) end
end

-- Bubbles are as wide as what was said, and wrap.
function Input:Add(who, text)
    self.measure.Text = text
    local width = math.min(self.measure.PreferredWidth + 2 * EDGE, WIDEST)
    self.measure.Transform.Parent.SizeDelta = { x = width, y = 52 }
    local height = math.max(52, self.measure.PreferredHeight + EDGE)
    self.said[#self.said + 1] = { who = who, text = text, width = width, height = height }
    self.list:AddItem(1)
    self.list:ChangeItemSize(#self.said - 1, math.max(60, height + 4))
    self.list:UpdateItemSingle(#self.said - 1)
    self.list.Node:Get(app.ScrollArea).NormalizedPosition = { x = 0, y = 0 }
end

function Input:Fill(entry, row)
    if not entry then return end
    local isOwn = entry.who == "Tansy"
    local head, bubble = row.Transform:Find("Head"), row.Transform:Find("Bubble")
    head.AnchoredPosition = { x = isOwn and 520 or 28, y = -28 }
    head:Find("Picture").Node:Get(app.LumoRawImage):LoadImage(isOwn and Army.Head(TANSY) or "Images/Head/" .. entry.who)
    bubble.SizeDelta = { x = entry.width, y = entry.height }
    bubble.AnchoredPosition = { x = isOwn and 482 - entry.width or 66, y = -2 }
    bubble.Node:Get(app.Image).Color = isOwn and { r = 0.72, g = 0.9, b = 0.86, a = 1 } or { r = 1, g = 1, b = 1, a = 1 }
    bubble:Find("Text").Node:Get(app.ExtendText).Text = entry.text
end

function Input:Clicked(key, component, isOn)
    local number = tonumber(key:match("Emoji(%d)"))
    if not number then return GalleryPage.Clicked(self, key, component, isOn) end
    local field = self.marked.lumoinputfield_Say
    field.text = field.text .. utf8.char(Emoji.codes[number + 1])
    -- whoever was typing types on, behind the picture
    field:ActivateInputField()
    Clock.After(0.1, function() if not self.isClosed then field:MoveTextEnd(false) end end)
end

-- What nobody wants to read becomes stars, also when it is broken up.
local function Polite(text)
    local words = app.DenyWordModel.Instance
    text = words:ReplaceWord(text)
    return words:IsIllegal(text) and words:ReplaceWordIgnoreSpecialCharacter(text) or text
end

function Input:OnSend()
    local field = self.marked.lumoinputfield_Say
    local text = Emoji.ToNumbers(Polite(field.text))
    if text == "" then return Sound.Play("ui_refuse") end
    field.text = ""
    field:ActivateInputField()
    Sound.Play("ui_open")
    self:Add("Tansy", text)
    Clock.After(1, function()
        if not self.isClosed then self:Add(heroes[math.random(#heroes)], Texts.Get("gallery.answer" .. math.random(ANSWERS))) end
    end)
end

return Input
