-- The emoji of the game: characters in fields, numbers in what players have written.
local Emoji = { codes = { 0x1f600, 0x1f60d, 0x1f622, 0x1f620, 0x1f631, 0x1f525, 0x1f44d, 0x2728 } }

-- Fields show them as pictures from then on.
function Emoji.Load()
    app.ResourceManager.Instance:LoadTemplate("UI/Atlas/emoji", function(atlas)
        app.LumoEmojiHandler.Initialization(atlas:Get(app.AtlasData).Sprites)
    end)
end

function Emoji.Picture(number) return string.format("UI/Atlas/emoji/%x", Emoji.codes[number]) end

function Emoji.ToNumbers(text)
    for number, code in ipairs(Emoji.codes) do text = text:gsub(utf8.char(code), "<" .. number .. ">") end
    return text
end

return Emoji
