-- Which goals were reached, who has done how much, and where to go now.
local BattleFlow = require "BattleFlow"
local Clock = require "Clock"
local Loader = require "Loader"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"

local Result = Screen.New { layer = "InfoLayer", grows = true, mustBeSeen = true }
local GOALS, ROWS, STAR_SECONDS, FALL_SECONDS, RUN_SECONDS = 3, 6, 0.4, 0.25, 1
-- In the key of the music that plays below them.
local PITCHES = { 1, 1.122, 1.498 }

function Result:OnOpen()
    local result = self.arguments
    if not result.isHeard then Sound.Play(result.isWon and "win" or "lose") end
    self:Say("text_Title", Texts.Get(result.isWon and "result.win" or "result.lose"))
    self:Say("text_Time", Texts.Get("result.time", { result.seconds }))
    self:Write("lumobtn_Main", Texts.Get(result.isWon and "result.on" or "result.again"))
    self:Write("lumobtn_Second", Texts.Get(result.isWon and "result.again" or "result.home"))
    self:Show("obj_Advice", result.advice ~= nil)
    self:Say("text_Advice", result.advice or "")
    local stars = 0
    for i = 1, GOALS do
        local goal = result.goals[i]
        self:Show("obj_Goal" .. i - 1, goal ~= nil)
        if goal then self:Write("obj_Goal" .. i - 1, goal.text) end
        if goal and goal.isReached then
            stars = stars + 1
            local number = stars
            Clock.After(number * STAR_SECONDS, function() self:Light(i, number) end)
        end
    end
    for i = 1, ROWS do self:Fill(self.marked["obj_Row" .. i - 1], result.fighters[i]) end
    self:Run(Clock.realNow)
end

-- The stars fall into their places one after the other, each a little higher in sound.
function Result:Light(goal, number)
    if self.isClosed then return end
    local star = self.marked["obj_Goal" .. goal - 1].Transform:Find("Star")
    local place = star.LocalPosition
    star.Node.Active = true
    star.LocalPosition, star.LocalScale = { x = place.x + 60, y = place.y + 240, z = place.z }, { x = 2.2, y = 2.2, z = 1 }
    app.TransformTweens.LocalMove(star, place, FALL_SECONDS)
    app.TransformTweens.Scale(star, { x = 0.8, y = 0.8, z = 1 }, FALL_SECONDS):OnComplete(function()
        Sound.Play("ui_reward", PITCHES[number])
        app.TransformTweens.Scale(star, { x = 1, y = 1, z = 1 }, 0.2)
    end)
end

function Result:Fill(node, row)
    node.Active = row ~= nil
    if not row then return end
    Loader.Texture(row.head, function(picture)
        if self.isClosed then return end
        local head = node.Transform:Find("Head").Node
        head:Get(app.RawImage).Texture = picture
        head.Active = true -- without a picture it would be a white square
    end)
end

-- Bars and numbers run up, quickly at first.
function Result:Run(began)
    if self.isClosed then return end
    local left = math.max(0, 1 - (Clock.realNow - began) / RUN_SECONDS)
    local part, most = 1 - left ^ 3, 1
    for _, row in ipairs(self.arguments.fighters) do most = math.max(most, row.damage) end
    for i, row in ipairs(self.arguments.fighters) do
        local shown = self.marked["obj_Row" .. i - 1].Transform
        shown:Find("Bar").Node:Get(app.Slider).Value = row.damage / most * part
        for place, number in pairs { Dealt = row.damage, Taken = row.taken, Healed = row.healed } do
            shown:Find(place).Node:Get(app.Label).Text = tostring(math.floor(number * part))
        end
    end
    if left > 0 then Clock.After(0, function() self:Run(began) end) end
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
