local Clock = require "Clock"
local Screen = require "Screen"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Title = Screen.New { layer = "SceneLayer" }

function Title:OnOpen()
    self:Greet()
    -- first the picture, then the server
    Clock.After(0, function()
        require("Login").Begin(function() self:Watch() end)
    end)
end

-- The server may go while the title is looked at.
function Title:Watch()
    if self.isClosed then return end
    self:Greet()
    Clock.After(1, function() self:Watch() end)
end

function Title:Greet()
    local text = Texts.Get("title.version") .. " " .. app.Main.Inst:GetVersion()
    if require("Login").IsOnline() then text = text .. "  ·  " .. Texts.Get("title.online") end
    self:Say("text_Version", text)
end
function Title:OnStart() UIManager.Switch("Town") end
function Title:OnLanguage() Texts.Next() self:Greet() end

-- Whoever presses the back key a few times must not fall out of the game.
function Title:OnBack()
    UIManager.Open("Question", {
        text = Texts.Get("question.leave"), yes = Texts.Get("question.home"), no = Texts.Get("question.stay"),
        answer = function(leaves) if leaves then app.Application.Quit() end end
    })
end

return Title
