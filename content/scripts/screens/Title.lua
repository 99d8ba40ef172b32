local Screen = require "Screen"
local Texts = require "Texts"
local UIManager = require "UIManager"

local Title = Screen.New { layer = "SceneLayer" }

function Title:OnOpen() self:Say("text_Version", Texts.Get("title.version") .. " " .. app.Application.Version) end
function Title:OnStart() UIManager.Switch("Town") end
function Title:OnLanguage() Texts.Next() self:OnOpen() end
function Title:OnBack() app.Application.Quit() end

return Title
