-- A few words in the middle of the screen, for a moment.
local Clock = require "Clock"
local Screen = require "Screen"

local Notice = Screen.New { layer = "MaskTipsLayer", grows = true, isNotice = true }
local SECONDS = 2

function Notice:OnOpen()
    self:Say("text_Words", self.arguments.text)
    Clock.After(self.arguments.seconds or SECONDS, function() if not self.isClosed then require("UIManager").Close(self.name) end end)
end

return Notice
