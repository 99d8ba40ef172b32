-- The end of a fight: the last blow slows down for a moment, then the victors jump up to the player, between stars.
-- Whoever is in a hurry clicks.
local Clock = require "Clock"
local Loader = require "Loader"
local Sound = require "Sound"

local Feast = {}
local STARS, CHEER = "Effect/Duskhollow/fountain", "victory_1"
local SLOW, SLOW_SECONDS, FAST = 0.15, 0.7, 100
-- So long they wait at x1 until the last foe has gone out, who would stand among them.
local FALL_SECONDS = 0.9
-- They land in a row before the camera.
local AWAY, APART, HEROES, JUMP_SECONDS, JUMP_HEIGHT, LATER = 11.1, 1.1, 5, 0.5, 0.9, 0.07
local FOLLOWS_NOTHING = 1

-- What is still to come, and how to have it now.
local steps, hurry, isSeen = {}, nil, false

local function Battle() return app.BattleManager.Inst end

-- Whoever of a team still burns, from the left to the right.
local function Standing(team)
    local fighters, views = Battle().Scene.Battle[team].AllFighters, {}
    for i = 0, fighters.Length - 1 do
        local view = fighters[i] and not fighters[i].IsDie and Battle():GetSceneObject(fighters[i].Uid)
        if view and view.RotateRoot then views[#views + 1] = view end
    end
    table.sort(views, function(a, b) return a.Transform.Position.x < b.Transform.Position.x end)
    return views
end

-- A place on the ground that the camera sees in its middle, or so far beside it.
local function Before(camera, aside, away)
    local place, ahead, right = camera.Position, camera.Forward, camera.Right
    local flat = away / math.sqrt(ahead.x * ahead.x + ahead.z * ahead.z)
    return { x = place.x + ahead.x * flat + right.x * aside, y = 0, z = place.z + ahead.z * flat + right.z * aside }
end

-- The figure leaves its fighter, which stays where it won. Whoever is in a hurry sees it land at once.
local function Jump(view, from, to, began)
    if view:IsNull() or not view.RotateRoot then return end
    local t = hurry and math.max(0, math.min((Clock.now - began) / JUMP_SECONDS, 1)) or 1
    view.IsAnimPos = FOLLOWS_NOTHING
    view.RotateRoot.Position = { x = from.x + (to.x - from.x) * t, y = JUMP_HEIGHT * 4 * t * (1 - t), z = from.z + (to.z - from.z) * t }
    view.RotateRoot.Forward = { x = 0, y = 0, z = -1 }
    if hurry then Clock.After(0, function() Jump(view, from, to, began) end) end
end

-- A wall of water would stand before them, and a barrier hides whom it guards.
local function HideEffects(field)
    for i = 0, field.ChildCount - 1 do
        local view = field:Child(i).Node:Get(app.FighterView)
        if view and view.EffectsRoot then
            view:ClearAllEffect()
            view.EffectsRoot.Node.Active = false
        end
    end
end

local function Gather(victors)
    local battle, camera = Battle(), app.Camera.Main.Transform
    battle.View.TipsView:SetDamageBarActive(false)
    battle:HideBattleViewExceptTips()
    HideEffects(battle.FighterRoot.Transform)
    -- foes who were only held off don't join the feast
    for _, foe in ipairs(Standing("Defenders")) do foe.Node.Active = false end
    -- with Sparks among them they stand closer: beside the row there are posts
    local apart = APART * (HEROES - 1) / math.max(#victors - 1, HEROES - 1)
    for i, view in ipairs(victors) do
        Jump(view, view.RotateRoot.Position, Before(camera, (i - (#victors + 1) / 2) * apart, AWAY), Clock.now + (i - 1) * LATER)
    end
    for _, side in ipairs { -1, 1 } do
        Loader.Instance(STARS, battle.Transform, function(stars)
            if battle:IsNull() then return stars.Node:Destroy() end
            Loader.Settle(stars)
            stars.Position = Before(camera, side * (#victors / 2 + 0.4) * apart, AWAY + 0.8)
        end)
    end
end

-- The great lamp of the yard goes out with a lost fight; the next one finds it burning.
function Feast.LightLamp(isLit)
    local stage = Battle().SceneTemplate
    if stage == nil then return end
    for part, isBright in pairs { lantern_fire = true, ["lights/Great Lantern"] = true, dark_glass = false } do
        local found = stage.Transform:Find(part)
        if found then found.Node.Active = isLit == isBright end
    end
end

-- `done` is due when they have posed for so long. Until the result comes they cheer once more.
function Feast.Begin(result, seconds, done)
    local speed, victors = app.Clock.Scale, result.isWon and Standing("Attackers") or {}
    hurry = function()
        Feast.Forget()
        app.Clock.Scale = FAST
        done()
    end
    app.Clock.Scale = speed * SLOW
    local gathering = SLOW_SECONDS + FALL_SECONDS / math.max(speed, 1)
    steps = {
        Clock.After(SLOW_SECONDS, function()
            app.Clock.Scale = speed
            Sound.Play(result.isWon and "win" or "lose")
            Sound.Music("town")
            result.isHeard = true
            if not result.isWon then Feast.LightLamp(false) end
        end),
        Clock.After(gathering, function()
            isSeen = true
            if result.isWon then Gather(victors) end
        end),
        Clock.After(gathering + seconds, function()
            done()
            for _, view in ipairs(victors) do if not view:IsNull() then view:PlayAnim(CHEER) end end
        end),
    }
end

-- Whether there was anything to wait for.
function Feast.Hurry()
    if not hurry then return false end
    hurry()
    return true
end

-- With the last blow still in the air, a click means a hero or a joint skill.
function Feast.Clicked() return isSeen and Feast.Hurry() end

function Feast.Forget()
    for _, step in ipairs(steps) do Clock.Cancel(step) end
    steps, hurry, isSeen = {}, nil, false
end

return Feast
