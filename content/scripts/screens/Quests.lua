-- What people ask for, how far it is done, and what they pay.
local Deeds = require "Deeds"
local Purse = require "Purse"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"

local Quests = Screen.New { grows = true }
local looks = {
    won = { icon = "battle", color = { r = 0.95, g = 0.45, b = 0.24, a = 1 } }, story = { icon = "lantern", color = { r = 1, g = 0.77, b = 0.35, a = 1 } },
    lamps = { icon = "flame", color = { r = 0.95, g = 0.45, b = 0.24, a = 1 } }, petted = { icon = "heart", color = { r = 0.84, g = 0.28, b = 0.42, a = 1 } }, letters = { icon = "mail", color = { r = 0.35, g = 0.72, b = 0.79, a = 1 } },
    bought = { icon = "gift", color = { r = 0.55, g = 0.42, b = 0.66, a = 1 } }, met = { icon = "heroes", color = { r = 0.46, g = 0.63, b = 0.53, a = 1 } },
}

local function Rank(deed)
    if Deeds.IsPaid(deed.name) then return 3 end
    return Deeds.Count(deed.name) >= deed.needs and 1 or 2
end

-- Whoever waits to pay stands on top, whoever has paid at the end.
function Quests:OnOpen()
    local order = {}
    for rank = 1, 3 do
        for _, deed in ipairs(Deeds) do if Rank(deed) == rank then order[#order + 1] = deed end end
    end
    self.marked.scrollloopvectical_Quests:InitItemData(#order, function(index, row) self:Fill(row, order[index + 1]) end)
end

function Quests:Fill(row, deed)
    local at, count, isPaid = row.Transform, math.min(Deeds.Count(deed.name), deed.needs), Deeds.IsPaid(deed.name)
    local function Say(place, text) at:Find(place).Node:Get(app.Label).Text = text end
    at:Find("Disc").Node:Get(app.Image).Color = looks[deed.name].color
    at:Find("Disc/Icon").Node:Get(app.LumoImage).SpriteName = looks[deed.name].icon
    Say("Title", Texts.Get("quest." .. deed.name))
    Say("About", Texts.Get("quest." .. deed.name .. ".about"))
    at:Find("Bar").Node:Get(app.Slider).Value = count / deed.needs
    Say("Count", count .. " / " .. deed.needs)
    Say("Pay", tostring(deed.pays))
    local take = at:Find("Take").Node
    take.Active = not isPaid
    at:Find("Done").Node.Active = isPaid
    take:Get(app.LumoButton).Interactable = count >= deed.needs
    -- Another window of the game may have taken it since.
    self:WhenPressed(take, function()
        if count < deed.needs or Deeds.IsPaid(deed.name) then return self:Fill(row, deed) end
        Sound.Play("ui_reward")
        Deeds.Pay(deed.name)
        Purse.Earn(deed.pays)
        self:Fill(row, deed)
    end)
end

return Quests
