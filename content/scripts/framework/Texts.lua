-- Texts by name or number, in the player's language.
local Save = require "Save"
local Texts = { languages = { "zh", "en" } }
-- Kept here, so that the choice in another window of the game doesn't leave this one with two languages.
local language = Save.Get("language", "zh")

function Texts.Language() return language end

function Texts.Get(key, arguments)
    local text = require("Text_" .. Texts.Language())[key] or tostring(key)
    if arguments and #arguments > 0 then
        text = text:gsub("{(%d+)}", function(i) return tostring(arguments[tonumber(i)]) end)
    end
    return text
end

-- The next language; screens that are open say it anew.
function Texts.Next()
    language = language == "zh" and "en" or "zh"
    Save.Set("language", language)
    for _, label in pairs(app.Scene.All(app.LumoText)) do
        if label.languageKey ~= 0 then label.Text = Texts.Get(label.languageKey) end
    end
end

return Texts
