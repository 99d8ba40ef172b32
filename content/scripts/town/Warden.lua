-- What the player is called. Nobody has to choose a name.
local Save = require "Save"
local Texts = require "Texts"

local Warden = {}
local WIDEST = 14

function Warden.Name()
    local name = Save.Get("warden", "")
    return name ~= "" and name or Texts.Get("naming.warden")
end

-- Why nobody can be called so, or nothing.
function Warden.Against(name)
    local words = app.DenyWordModel.Instance
    if name == "" then return "naming.empty" end
    if app.GlobalExtends.GetUWidthLength(name) > WIDEST then return "naming.wide" end
    if words:IsIllegal(name) then return "naming.rude" end
    if words:HasSpecialCharcter(name) then return "naming.signs" end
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
