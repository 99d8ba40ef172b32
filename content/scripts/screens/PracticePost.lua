-- Everything that can happen in a fight, at the touch of a disc: to a straw warden, or to the hero.
local Clock = require "Clock"
local Screen = require "Screen"
local Sound = require "Sound"
local Tables = require "Tables"
local Tabs = require "Tabs"
local Texts = require "Texts"

local PracticePost = Screen.New { layer = "InfoLayer" }
local HARM, HELP, HOLD, RULE = { r = 0.84, g = 0.28, b = 0.42, a = 1 }, { r = 0.46, g = 0.63, b = 0.53, a = 1 }, { r = 0.55, g = 0.42, b = 0.66, a = 1 }, { r = 0.35, g = 0.72, b = 0.79, a = 1 }
local NUMBERS = 5
local HP, MAX_HP = 3, 4

-- The missiles of joint skills are only there to be seen; the blow falls when they land.
local LANDS, blows = 0.4, { [50021] = 30191, [50022] = 30192, [50024] = 30195 }

-- Nobody goes out here: the wardens have it by birth.
local LOCKED = 30525

-- It is the other one who does it. But what ties together all who carry it must come from one hand, and blows that one has saved are one's own.
local TIES = { EffShareDamage = true, EffPassDamage = true, EffShareHeal = true, EffAverageHeal = true, EffBalanceHp = true, EffShareBuff = true }
local SAVED = { [31539] = true, [31541] = true }

-- What no other family names is a number.
local families = {
    { icon = "battle", color = HARM, rows = "30101-30105 30151-30195 30197-30199 30201-30204 30703 30801 31112 31121-31125 31133-31136 31138 31139 31141 31145 31146 31535 31536 31540" },
    { icon = "heal", color = HELP, rows = "30111-30113 30196 30301 30302 30522-30525 30545 30548 30601-30604 30611-30617 30627 30629 30704 30705 30712 31114 31118-31120 31126-31128 31132 31137 31140 31143 31144 31147-31149 31304 31504 31519 31520 31526 31531 31537 31539 31541 31546 31550" },
    { icon = "dodge", color = HOLD, rows = "30502-30504 30544 31214-31217 31224-31236 31238 31240-31245 31803" },
    { icon = "stun", color = HOLD, rows = "30501 30511-30521 30645 31205-31207 31219-31223 31237 31239 31243 31705 31801 31802" },
    { icon = "buff_up", color = HELP, rows = "" },
    { icon = "link", color = RULE, rows = "30531-30535 30641-30647 30702 30810-30816 31117 31453 31454 31503 31507-31517 31523 31524 31533 31538 31542-31551 31557 31558" },
    { icon = "bow", color = HARM, class = app.missle_cfg },
    { icon = "friends", color = HELP, class = app.summon_cfg },
}
local ELEMENTS = { FireDmg = "flame", WaterDmg = "drop", AirDmg = "leaf", EarthDmg = "rock", ThdDmg = "moon" }

local function FamilyOf(id)
    for number, family in ipairs(families) do
        for from, to in (family.rows or ""):gmatch("(%d+)%-?(%d*)") do
            if id >= tonumber(from) and id <= (tonumber(to) or tonumber(from)) then return number end
        end
    end
    return NUMBERS
end

-- Follow-ups that end with what they follow have no disc of their own.
local function Sort()
    for _, family in ipairs(families) do family.shown = family.class and Tables.All(family.class) or {} end
    for _, row in ipairs(Tables.All(app.battle_effect_cfg)) do
        local shown = families[FamilyOf(row.id)].shown
        if not row.IsChild then shown[#shown + 1] = row end
    end
end

local function IconOf(row, family)
    if family.class then return family.icon end
    return row.Icon:match("^state_(.+)") or ELEMENTS[tostring(row.Element)] or family.icon
end

local function FirstOf(team)
    for i = 0, team.AllFighters.Count - 1 do
        if not team.AllFighters[i].IsDie then return team.AllFighters[i] end
    end
end

-- A fighter without a second form has no skills while it is changed.
local function SkillOf(fighter)
    local skills = fighter.Data.Skills1.Length > 0 and fighter.Data.Skills1 or fighter.Data.Skills2
    return skills[0]
end

-- A wick burns down to its half here and no further. The next blow finds a whole one.
local function Renew(fighter)
    local numbers = fighter.Data
    if numbers[HP] * 2 <= numbers[MAX_HP] + 1 then fighter:SetHpForce(numbers[MAX_HP], nil, false) end
end

function PracticePost:OnOpen()
    Sort()
    for number, family in ipairs(families) do
        local disc = self.marked["lumobtn_Family" .. number - 1]
        disc.Node:Get(app.Image).Color = family.color
        disc.Transform:Find("Icon").Node:Get(app.LumoImage).SpriteName = family.icon
    end
    self:Aim(0)
    self:Turn(1)
    self:Greet()
end

-- Whoever comes to the post rests at first, and can't go out.
function PracticePost:Greet()
    self.isWatching = true
    PracticePost.Watch(true)
    self.marked.lumobtn_Strike.Transform:Find("On").Node.Active = false
    local hero = FirstOf(app.BattleManager.Inst.Scene.Battle.Attackers)
    -- he may have set out already
    hero.Effect:ClearAll(false)
    hero.ObjBehavior:StopAllBehavior()
    hero.Effect:AddEffect(LOCKED, hero.Uid, SkillOf(hero), nil)
end

-- What one tries is seen best while the heroes watch.
function PracticePost.Watch(isWatching)
    local heroes = app.BattleManager.Inst.Scene.Battle.Attackers.AllFighters
    for i = 0, heroes.Count - 1 do
        if isWatching then heroes[i].AI:Pause() else heroes[i].AI:Continue() end
    end
end

function PracticePost:OnStrike()
    Sound.Play("ui_tab")
    self.isWatching = not self.isWatching
    PracticePost.Watch(self.isWatching)
    self.marked.lumobtn_Strike.Transform:Find("On").Node.Active = not self.isWatching
    self:Say("text_Effect", Texts.Get(self.isWatching and "post.watch" or "post.strike"))
end

function PracticePost:Turn(number)
    Tabs.Turn(self, "Family", #families, number - 1)
    self:Say("text_Effect", Texts.Get("post.family" .. number - 1))
    local family = families[number]
    self.marked.lumolooplist_Effects:StartUpdataDragInfo(#family.shown, function(item, index)
        local row, parts = family.shown[index + 1], item.Node.Transform
        parts:Find("Disc").Node:Get(app.Image).Color = family.color
        parts:Find("Disc/Icon").Node:Get(app.LumoImage).SpriteName = IconOf(row, family)
        parts:Find("Name").Node:Get(app.Label).Text = Texts.Get("effect." .. row.id)
        self:WhenPressed(item.Node, function() self:Try(row, family) end)
    end)
end

function PracticePost:Aim(target)
    self.target = target
    Tabs.Turn(self, "Target", 2, target)
end

function PracticePost:Try(row, family)
    local battle = app.BattleManager.Inst.Scene.Battle
    local hero, warden = FirstOf(battle.Attackers), FirstOf(battle.Defenders)
    if not hero or not warden then return end
    local target, other = warden, hero
    if self.target == 1 then target, other = hero, warden end
    Sound.Play("ui_tab")
    if family.color == HARM then Renew(target) end
    if family.class == app.missle_cfg then
        local missile = app.BattleUtils.CreateMissleCfg(row, other.GlobalScale, other.Scene)
        other.Effect:CreateWithAddEffect(missile, other.Uid, target.Uid, target.Trans.Pos, SkillOf(other), nil)
        local blow = blows[row.id]
        if blow then Clock.After(LANDS / math.max(app.Clock.Scale, 1), function() if not self.isClosed and not target.IsDie then target.Effect:AddEffect(blow, other.Uid, SkillOf(other), nil) end end) end
    elseif family.class == app.summon_cfg then
        target.Effect:CreateWithAddEffect(row, target.Uid, other.Uid, other.Trans.Pos, SkillOf(target), nil)
    else
        local author = TIES[tostring(row.EffectType)] and hero or SAVED[row.id] and target or other
        -- whoever charges does it at the author
        local aims = SkillOf(author).lstBeginPositionFighter
        aims:Clear()
        aims:Add(author)
        target.Effect:AddEffect(row.id, author.Uid, SkillOf(author), nil)
    end
end

function PracticePost:Clicked(key, component, isOn)
    local family, target = tonumber(key:match("Family(%d)")), tonumber(key:match("Target(%d)"))
    if not family and not target then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    if family then self:Turn(family + 1) else self:Aim(target) end
end

-- The fight behind it rests.
function PracticePost:OnBack() require("BattleFlow").Rest() end

return PracticePost
