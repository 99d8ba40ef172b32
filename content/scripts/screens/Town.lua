-- The court with whoever lives there. Shop signs open the other screens; a touched hero shows a habit.
local Army = require "Army"
local Clock = require "Clock"
local Deeds = require "Deeds"
local Loader = require "Loader"
local Save = require "Save"
local Screen = require "Screen"
local Season = require "Season"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"
local Valley = require "Valley"
local Warden = require "Warden"

local Town = Screen.New { layer = "SceneLayer" }
local TANSY = 1010
local heroes = { TANSY, 1020, 1040, 1050, 1060 }
local IDLE, HABIT, HABIT_SECONDS, NOTICES = 4, 16, 2.7, 1
local PATIENCE, FRAME, FADE = 1.5, 0.03, 0.12
local doors = {
    Heroes = "Roster", Bag = "Bag", Quests = "Quests", Mail = "Mail", Fair = "Fair", Settings = "Settings", Gallery = "Gallery", Battle = "StageMap",
    Name = "Naming",
}

-- Which notice hangs there: a new one has a red point again.
local function Issue() return Season.news and Valley.IsMillLit() and 2 or 1 end

function Town:OnOpen()
    self.node.Name = "MainView"
    self.heroes, self.worn, self.busy = {}, {}, {}
    -- whoever knows where a sign hangs finds it in the dark
    self.marked.image_Curtain.Node.Active = true
    self.marked.image_Curtain.RaycastTarget = false
    Loader.Instance("Scenes/Town", nil, function(court)
        if self.isClosed then return court.Node:Destroy() end
        self.court = court.Node
        self:Widen(court:Find("Main Camera"))
        self:Rest(self.isAway)
        if Season.garland then Loader.Instance(Season.garland, court, Loader.Settle) end
        self:Gather()
        -- not at once: what was open before is still to be closed
        Clock.After(0, function() self:Await(Clock.realNow + PATIENCE) end)
    end)
    for key, part in pairs(self.marked) do
        if key:find("^lumobtn_") and key ~= "lumobtn_Touch" then self:Hang(part) end
    end
    self:Refresh()
    app.RedPointManager.Instance:SetRedpointState(NOTICES, Save.Get("noticesRead", 0) < Issue() and 1 or 0, -1)
end

-- Who the warden is, what is new, how many lamps of the road burn, and a dot where somebody waits.
function Town:Refresh()
    -- first the lamp by the mill: that is where a touched notice leads
    local news = Valley.IsMillLit() and (Season.news and Season.news[Texts.Language()] or Texts.Get("town.thanks"))
    if news then
        local notice = self.marked.lumobtn_Notice.Transform
        notice:Find("Text").Node:Get(app.Label).Text = news
        notice:Find("Picture").Node:Get(app.LumoRawImage):LoadImage("Images/Town/notice_lit")
    end
    local lit, all = require("StageMap").Lamps()
    self:Write("lumobtn_Name", Warden.Name())
    self.marked.slider_Lamps.Value = lit / all
    self:Say("text_Lamps", lit .. " / " .. all)
    self.marked.lumorawimage_Head:LoadImage(Army.Head(TANSY))
    self.marked.lumobtn_Mail.Transform:Find("RedPoint").Node.Active = require("Mail").Unread()
    self:Remind()
    if self.court then self:Gather() end
end

function Town:Remind() self.marked.lumobtn_Quests.Transform:Find("RedPoint").Node.Active = Deeds.Waiting() end

-- It stays dark until all of them stand in the court, unless that takes too long.
function Town:Await(last)
    if self.isClosed then return end
    local here = 0
    for _ in pairs(self.heroes) do here = here + 1 end
    if here < #heroes and Clock.realNow < last then return Clock.After(0, function() self:Await(last) end) end
    local window = self.arguments.window
    self:Unveil(window and 0 or 1)
    if window then UIManager.Open(window) end
end

function Town:Unveil(dark)
    if self.isClosed then return end
    local curtain = self.marked.image_Curtain
    curtain.Color = { r = curtain.Color.r, g = curtain.Color.g, b = curtain.Color.b, a = dark }
    if dark > 0 then Clock.After(FRAME, function() self:Unveil(math.max(0, dark - FADE)) end) else curtain.Node.Active = false end
end

-- A sign lifts under the pointer.
function Town:Hang(sign)
    local _, height = sign:GetLocalPosition()
    local function Move(to)
        app.Tweens.Kill(sign.Transform)
        sign:TweenLocalMoveY(to, 0.12)
    end
    local listener = app.EventTriggerListener.Get(sign.Node)
    listener.onEnter = function() Move(height + 7) end
    listener.onExit = function() Move(height) end
end

-- Not there while a page of the gallery shows a court of its own.
function Town:Rest(isAway)
    self.isAway = isAway
    self.node.Active = not isAway
    if self.court then self.court.Active = not isAway end
end

function Town:OnClose()
    if self.court then self.court:Destroy() end
end

-- Whoever has changed clothes comes anew.
function Town:Gather()
    for i, id in ipairs(heroes) do
        local look = Army.Look(id)
        if self.worn[i] ~= look then
            self.worn[i] = look
            self:Invite(i, look)
        end
    end
end

function Town:Invite(number, look)
    local place = self.court.Transform:Find("Hero_" .. number)
    Loader.Instance(look, place, function(hero)
        if self.isClosed or self.worn[number] ~= look then return hero.Node:Destroy() end
        local before = self.heroes[place.Name]
        if before then before.Node:Destroy() end
        Loader.Settle(hero)
        local animator = hero.Node:Get(app.Animator)
        animator:SetParameter("state", IDLE)
        animator:Play("idle_1", -1, math.random())
        animator.KeepStateWhenInactive = true
        self.heroes[place.Name] = animator
    end)
end

function Town:Touch(position)
    local isHit, hit = app.Rays.First(app.Camera.Main:ScreenToRay(position), 50)
    local name = isHit and hit.Shape.Node.Name
    if not self.heroes[name] then return end
    Sound.Play("ui_tab")
    Deeds.Done("petted")
    self:Remind()
    -- whoever is in the middle of it comes to the end first
    if self.busy[name] then return end
    self.busy[name] = true
    self.heroes[name]:SetParameter("state", HABIT)
    Clock.After(HABIT_SECONDS, function()
        self.busy[name] = nil
        if not self.isClosed then self.heroes[name]:SetParameter("state", IDLE) end
    end)
end

function Town:Clicked(key, component, isOn)
    local name = key:match("_(.+)$")
    if name == "Touch" then return self:Touch(app.Pointer.Position) end
    if doors[name] then
        self.visited = UIManager.Open(doors[name])
        return
    end
    if self["On" .. name] then return self["On" .. name](self, isOn, component) end
    Sound.Play("ui_refuse")
    self:Tell(Texts.Get("town.closed"))
end

function Town:OnPractice() require("BattleFlow").Practise() end

-- Whoever has read it finds no red point any more. News of the mill lead there, unless the player went elsewhere since.
function Town:OnNotice()
    Save.Set("noticesRead", Issue())
    app.RedPointManager.Instance:RemoveRedPointState(NOTICES, -1)
    if Issue() > 1 then return self:Tell(Season.read[Texts.Language()]) end
    self:Tell(Texts.Get(Valley.IsMillLit() and "town.retold" or "town.read"))
    local before = self.visited
    Clock.After(1.4, function() if UIManager.Top() == self and self.visited == before then UIManager.Switch("Story") end end)
end

function Town:Tell(text)
    self:Say("text_Tip", text)
    self:Show("obj_Tip", true)
    Clock.Cancel(self.hiding)
    self.hiding = Clock.After(2, function() if not self.isClosed then self:Show("obj_Tip", false) end end)
end

-- In the dark the back key was meant for what was there before.
function Town:OnBack() if not self.marked.image_Curtain.Node.Active then UIManager.Switch("Title") end end

return Town
