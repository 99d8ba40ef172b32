-- Stars, and who has done how much.
local BattleFlow = require "BattleFlow"
local Loader = require "Loader"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"

local Result = Screen.New { layer = "InfoLayer", grows = true }
local ROWS = 5

function Result:OnOpen()
    local result = self.arguments
    Sound.Play(result.isWon and "win" or "lose")
    self:Say("text_Title", Texts.Get(result.isWon and "result.win" or "result.lose"))
    local time = string.format("%s  %d s", Texts.Get("result.time"), result.seconds or 0)
    if result.frames then time = string.format("%s · %d %s", time, result.frames, Texts.Get("result.frames")) end
    self:Say("text_Time", time)
    for i = 1, 3 do self:Show("obj_Star" .. i, i <= (result.stars or (result.isWon and 3 or 0))) end
    self.marked.lumobtn_Replay.Node.Active = result.again == nil
    local most = 1
    for _, row in ipairs(result.fighters or {}) do most = math.max(most, row.damage) end
    for i = 1, ROWS do self:Fill(self.marked["obj_Row" .. i - 1], (result.fighters or {})[i], most) end
end

function Result:Fill(node, row, most)
    node.Active = row ~= nil
    if not row then return end
    node.Transform:Find("Bar").Node:Get(app.Slider).Value = row.damage / most
    for place, number in pairs { Dealt = row.damage, Taken = row.taken, Healed = row.healed } do
        node.Transform:Find(place).Node:Get(app.Label).Text = tostring(number)
    end
    Loader.Texture("Images/Head/" .. row.name, function(picture)
        if not self.isClosed then node.Transform:Find("Head").Node:Get(app.RawImage).Texture = picture end
    end)
end

-- A fight without a picture never left the town.
function Result:OnAgain()
    local again = self.arguments.again
    if not again then return BattleFlow.Again() end
    self:Close()
    again()
end

function Result:OnHome()
    if self.arguments.again then self:Close() else BattleFlow.Leave() end
end

function Result:OnReplay() BattleFlow.Replay() end
function Result:OnBack() self:OnHome() end

return Result
