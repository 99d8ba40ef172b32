-- Which goals were reached, who has done how much, and where to go now.
local BattleFlow = require "BattleFlow"
local Clock = require "Clock"
local Loader = require "Loader"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"

local Result = Screen.New { layer = "InfoLayer", grows = true }
local GOALS, ROWS, STAR_SECONDS = 3, 6, 0.35

function Result:OnOpen()
    local result = self.arguments
    Sound.Play(result.isWon and "win" or "lose")
    self:Say("text_Title", Texts.Get(result.isWon and "result.win" or "result.lose"))
    self:Say("text_Time", Texts.Get("result.time", { result.seconds }))
    self:Name("Main", result.isWon and "result.on" or "result.again")
    self:Name("Second", result.isWon and "result.again" or "result.home")
    local stars = 0
    for i = 1, GOALS do
        local goal = result.goals[i]
        self:Show("obj_Goal" .. i - 1, goal ~= nil)
        if goal then self.marked["obj_Goal" .. i - 1].Transform:Find("Text").Node:Get(app.Label).Text = goal.text end
        if goal and goal.isReached then
            stars = stars + 1
            Clock.After(stars * STAR_SECONDS, function() self:Light(i) end)
        end
    end
    local most = 1
    for _, row in ipairs(result.fighters) do most = math.max(most, row.damage) end
    for i = 1, ROWS do self:Fill(self.marked["obj_Row" .. i - 1], result.fighters[i], most) end
end

function Result:Name(button, text) self.marked["lumobtn_" .. button].Transform:Find("Text").Node:Get(app.Label).Text = Texts.Get(text) end

-- The stars fall into their places one after the other.
function Result:Light(goal)
    if self.isClosed then return end
    local star = self.marked["obj_Goal" .. goal - 1].Transform:Find("Star")
    star.Node.Active = true
    star.LocalScale = { x = 1.8, y = 1.8, z = 1 }
    app.TransformTweens.Scale(star, { x = 1, y = 1, z = 1 }, 0.2)
    Sound.Play("ui_reward")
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

-- A lit lamp leads to the next one.
function Result:OnMain()
    if self.arguments.isWon then BattleFlow.GoOn() else BattleFlow.Again() end
end

function Result:OnSecond()
    if self.arguments.isWon then BattleFlow.Again() else BattleFlow.Leave() end
end

function Result:OnReplay() BattleFlow.Replay() end
function Result:Close() BattleFlow.GoOn() end

return Result
