-- Letters from friends, and one from the other side. The post office is asked for more each time.
local Deeds = require "Deeds"
local Goods = require "Goods"
local Purse = require "Purse"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"
local Warden = require "Warden"

local Mail = Screen.New { grows = true }
local letters = {
    { head = "Osk", gift = "cake" }, { head = "Snuffer", gift = "yarn" }, { head = "Fenn", gift = "feather" }, { head = "Merrin", gift = "tea" }, { head = "Ibbet", gift = "bell" },
}

-- One a day until the first look into the post box.
local function DayOf(number)
    local clock, day = app.TimeKit, 24 * 3600 * 1000
    local opened = math.floor(Save.Get("mailOpened", 0))
    if opened == 0 then
        opened = clock.CurrentTimeMillis() // day
        Save.Set("mailOpened", opened)
    end
    return Texts.Get("day." .. tostring(clock.GetDateTimeMillis((opened - #letters + number) * day).DayOfWeek))
end

local function IsRead(number) return Save.Get("letter" .. number, 0) > 0 end
local function IsTaken(number) return Save.Get("letter" .. number, 0) > 1 end

function Mail.Unread()
    for number in ipairs(letters) do if not IsRead(number) then return true end end
    return false
end

function Mail:OnOpen()
    for number, letter in ipairs(letters) do
        local row = self:Row(number)
        row:Find("Head/Picture").Node:Get(app.LumoRawImage):LoadImage("Images/Head/" .. letter.head)
        row:Find("Title").Node:Get(app.Label).Text = Texts.Get("mail.title" .. number)
        row:Find("From").Node:Get(app.Label).Text = Texts.Get("mail.from" .. number) .. " · " .. DayOf(number)
    end
    self:Read(1)
    self:Say("text_Post", Texts.Get("mail.asking"))
    require("Login").Begin(function(isKnown)
        if not self.isClosed then self:Say("text_Post", Texts.Get(isKnown and "mail.answer" or "mail.silence")) end
    end)
end

function Mail:Row(number) return self.marked["lumobtn_Letter" .. number - 1].Transform end

function Mail:Read(number)
    self.number = number
    if not IsRead(number) then
        Save.Set("letter" .. number, 1)
        Deeds.Done("letters")
    end
    for i in ipairs(letters) do
        self:Row(i):Find("On").Node.Active = i == number
        self:Row(i):Find("New").Node.Active = not IsRead(i)
    end
    local letter = letters[number]
    self:Say("text_Title", Texts.Get("mail.title" .. number))
    self:Say("text_Letter", Texts.Get("mail.text" .. number, { Warden.Name() }))
    self.marked.lumorawimage_Stamp:LoadImage("Images/Head/" .. letter.head)
    local gift = self.marked.obj_Gift
    gift:Get(app.LumoImage).SpriteName = Goods[letter.gift].slot
    gift.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = letter.gift
    self:ShowGift()
end

function Mail:ShowGift()
    self:Show("obj_Gift", not IsTaken(self.number))
    self.marked.lumobtn_Take.Node.Active = not IsTaken(self.number)
end

-- Another window of the game may have taken it since.
function Mail:OnTake()
    if IsTaken(self.number) then return self:ShowGift() end
    Sound.Play("ui_reward")
    Save.Set("letter" .. self.number, 2)
    Purse.Add(letters[self.number].gift, 1)
    self:ShowGift()
end

function Mail:Clicked(key, component, isOn)
    local row = tonumber(key:match("Letter(%d)"))
    if not row then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    self:Read(row + 1)
end

return Mail
