-- What the player has done, as far as somebody in town pays for it.
local Save = require "Save"

local Deeds = {
    { name = "won", needs = 3, pays = 300 }, { name = "story", needs = 1, pays = 200 }, { name = "lamps", needs = 3, pays = 150 }, { name = "petted", needs = 5, pays = 60 },
    { name = "letters", needs = 3, pays = 60 }, { name = "bought", needs = 2, pays = 80 }, { name = "met", needs = 4, pays = 60 },
}

function Deeds.Count(name) return math.floor(Save.Get("did." .. name, 0)) end
function Deeds.Done(name) Save.Set("did." .. name, Deeds.Count(name) + 1) end
function Deeds.IsPaid(name) return Save.Get("paid." .. name, 0) > 0 end
function Deeds.Pay(name) Save.Set("paid." .. name, 1) end

-- Whether somebody waits to pay.
function Deeds.Waiting()
    for _, deed in ipairs(Deeds) do
        if Deeds.Count(deed.name) >= deed.needs and not Deeds.IsPaid(deed.name) then return true end
    end
    return false
end

return Deeds
