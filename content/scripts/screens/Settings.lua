-- How loud, how fine, in which language, and what else to fetch. Everything counts at once and is remembered.
local Clock = require "Clock"
local Save = require "Save"
local Screen = require "Screen"
local Sound = require "Sound"
local Tabs = require "Tabs"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Settings = Screen.New { grows = true, isFetching = false }
local LEVELS, PACKAGES = 4, "fair"

-- How fine it was before; called when the game begins. Without a choice it is as fine as the machine can bear.
function Settings.Recall(fallback)
    Settings.picture = math.floor(Save.Get("picture", fallback))
    app.GraphicsQualityManager.Instance:SetTemplateLevel(Settings.picture)
end

function Settings:OnOpen()
    local audio, kept, marked = app.AudioManager.Instance, app.PlayerPrefsManager.Instance, self.marked
    marked.slider_Music.Value, marked.slider_Sound.Value = audio.MusicVolume, audio.AudioVolume
    marked.slider_Music.Changed:Add(function(value) audio.MusicVolume = value kept:SetMusic(value) end)
    marked.slider_Sound.Changed:Add(function(value) audio.AudioVolume = value kept:SetSound(value) end)
    Tabs.Turn(self, "Picture", LEVELS, Settings.picture)
    self:ShowLanguage()
    app.PackageManager.Instance:RequestMissingList(function() end)
    self:Measure()
end

function Settings:ShowLanguage() Tabs.Turn(self, "Language", #Texts.languages, Texts.Language() == Texts.languages[1] and 0 or 1) end

function Settings:Clicked(key, component, isOn)
    local name, number = key:match("_(%a+)(%d)$")
    if not name then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    number = math.floor(tonumber(number))
    if name == "Picture" then
        Settings.picture = number
        Save.Set("picture", number)
        app.GraphicsQualityManager.Instance:SetTemplateLevel(number)
        Tabs.Turn(self, "Picture", LEVELS, number)
    else
        Texts.Choose(Texts.languages[number + 1])
        self:ShowLanguage()
    end
end

-- How much of the fair has arrived. What the package server hasn't told of isn't here.
function Settings:Measure()
    if self.isClosed then return end
    local fair = app.PackageManager.Instance:GetGroup(PACKAGES)
    local share = fair and fair.Progress or 0
    self.marked.slider_Fair.Value = share
    self.marked.lumobtn_Fetch.Node.Active = share < 1 and not Settings.isFetching
    self:Show("obj_Coming", share < 1 and Settings.isFetching)
    self:Show("obj_Here", share >= 1)
    if share < 1 then Clock.After(0.2, function() self:Measure() end) end
end

function Settings:Refuse()
    Settings.isFetching = false
    Sound.Play("ui_refuse")
    UIManager.Open("Notice", { text = Texts.Get("settings.away") })
end

function Settings:OnFetch()
    Settings.isFetching = true
    local packages = app.PackageManager.Instance
    packages:RequestMissingList(function(isKnown)
        if not isKnown then return self:Refuse() end
        packages:TryLoadGroup(PACKAGES, function() Settings.isFetching = false end, function() self:Refuse() end)
    end)
end

-- Nothing of this world of scripts is left when the loading window opens again.
function Settings:OnRestart()
    local scripts, launcher = app.LuaManager.Instance, app.Launcher.Inst
    scripts:Restart()
    launcher:ResetGame()
end

return Settings
