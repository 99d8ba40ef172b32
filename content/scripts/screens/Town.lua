-- The court with whoever lives there. Shop signs open the other screens; a touched hero shows a habit.
local Clock = require "Clock"
local Loader = require "Loader"
local Screen = require "Screen"
local Season = require "Season"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Town = Screen.New { layer = "SceneLayer" }
local heroes = { "Tansy", "Osk", "Merrin", "Fenn", "Ibbet" }
local IDLE, HABITS = 4, { 11, 12, 13 }
local doors = { Heroes = "Lineup", Gallery = "Gallery", Battle = "StageMap" }

function Town:OnOpen()
    self.node.Name = "MainView"
    self.heroes = {}
    if Season.news then self.marked.lumobtn_Notice.Transform:Find("Text").Node:Get(app.Label).Text = Season.news[Texts.Language()] end
    Loader.Instance("Scenes/Town", nil, function(court)
        if self.isClosed then return court.Node:Destroy() end
        self.court = court.Node
        if Season.garland then Loader.Instance(Season.garland, court, Loader.Settle) end
        for i, name in ipairs(heroes) do self:Invite(name, court:Find("Hero_" .. i)) end
    end)
end

function Town:OnClose()
    if self.court then self.court:Destroy() end
end

function Town:Invite(name, place)
    Loader.Instance("Roles/" .. name .. "/high", place, function(hero)
        Loader.Settle(hero)
        local animator = hero.Node:Get(app.Animator)
        animator:SetParameter("state", IDLE)
        animator:Play("idle_1", -1, math.random())
        self.heroes[place.Name] = animator
    end)
end

function Town:Touch(position)
    local isHit, hit = app.Rays.First(app.Camera.Main:ScreenToRay(position), 50)
    local animator = isHit and self.heroes[hit.Shape.Node.Name]
    if not animator then return end
    Sound.Play("ui_tab")
    animator:SetParameter("state", HABITS[math.random(#HABITS)])
    Clock.After(1.8, function() if not self.isClosed then animator:SetParameter("state", IDLE) end end)
end

function Town:Clicked(key)
    local name = key:match("_(.+)$")
    if name == "Touch" then return self:Touch(app.Pointer.Position) end
    if doors[name] then return UIManager.Open(doors[name]) end
    if name == "Notice" then return self:Tell(Texts.Get("map.go")) end
    Sound.Play("ui_refuse")
    self:Tell(Texts.Get("town.closed"))
end

function Town:Tell(text)
    self:Say("text_Tip", text)
    self:Show("obj_Tip", true)
    Clock.Cancel(self.hiding)
    self.hiding = Clock.After(2, function() if not self.isClosed then self:Show("obj_Tip", false) end end)
end

function Town:OnBack() UIManager.Switch("Title") end

return Town
