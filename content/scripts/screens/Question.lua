-- A question with two answers, above everything else. The back key says no.
local Screen = require "Screen"

local Question = Screen.New { layer = "SystemLayer", grows = true, mustBeSeen = true }

function Question:OnOpen()
    self:Say("text_Question", self.arguments.text)
    self:Say("text_Yes", self.arguments.yes)
    self:Say("text_No", self.arguments.no)
end

function Question:Answer(isYes)
    self:Close()
    self.arguments.answer(isYes)
end

function Question:OnYes() self:Answer(true) end
function Question:OnNo() self:Answer(false) end
function Question:OnBack() self:Answer(false) end

return Question
