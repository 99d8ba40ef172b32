-- Texts by name or number, in the player's language.
local Save = require "Save"
local Texts = { languages = { "zh", "en" } }

function Texts.Language() return Save.Get("language", "zh") end

function Texts.Get(key, arguments)
    local text = require("Text_" .. Texts.Language())[key] or tostring(key)
    if arguments and #arguments > 0 then
        text = text:gsub("{(%d+)}", function(i) return tostring(arguments[tonumber(i)]) end)
    end
    return text
end

-- The next language; screens that are open say it anew.
function Texts.Next()
    Save.Set("language", Texts.Language() == "zh" and "en" or "zh")
    for _, label in pairs(app.Scene.All(app.LumoText)) do
        if label.languageKey ~= 0 then label.Text = Texts.Get(label.languageKey) end
    end
end

return Texts
