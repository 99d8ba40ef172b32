-- What the player is called. Nobody has to choose a name.
local Save = require "Save"
local Texts = require "Texts"

local Warden = {}
local WIDEST = 14

-- Signs that take no ink: they would hide a name, or turn the words beside it around.
local function HasHidden(name)
    for _, code in utf8.codes(name) do
        if code < 32 or code > 126 and code < 161 or code == 0xAD or code > 0x1FFF and code < 0x2070 or code == 0xFEFF then return true end
    end
end

-- Why nobody can be called so, or nothing.
function Warden.Against(name)
    local words = app.DenyWordModel.Instance
    if words:ReplaceSpace(name) == "" then return "naming.empty" end
    if app.GlobalExtends.GetUWidthLength(name) > WIDEST then return "naming.wide" end
    if words:IsIllegal(name) then return "naming.rude" end
    if words:HasSpecialCharcter(name) or HasHidden(name) then return "naming.signs" end
end

-- The saved file is anybody's to write into.
function Warden.Name()
    local name = Save.Get("warden", "")
    return Warden.Against(name) and Texts.Get("naming.warden") or name
end

function Warden.Rename(name) Save.Set("warden", name) end

-- One of those that the valley likes, but not the one that is known already.
function Warden.Suggest(known)
    local names = {}
    for name in Texts.Get("naming.names"):gmatch("[^,]+") do
        if name ~= known then names[#names + 1] = name end
    end
    return names[math.random(#names)]
end

return Warden
