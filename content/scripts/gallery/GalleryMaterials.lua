-- What things are made of, and what can become of Tansy. Around her stand effects that are more than sparks.
local Clock = require "Clock"
local Settings = require "Settings"
local Switches = require "GallerySwitches"

local Materials = Switches.New { rivals = { { "Ice", "Stone", "Ashes", "Embers" } } }
local BURN, HER_ASHES = 0, "Roles/Tansy/prf_Tansy"

local function Effects() return app.CommonEffect.Instance end

-- Mirrors show something also where the player has chosen a picture without them.
function Materials:Begin(scene)
    app.GraphicsQualityManager.Instance:SetWaterLevel(app.EQualityLevel.High)
    Switches.Begin(self, scene)
    Effects():Init()
    Effects():CacheRoleSharedMaterials(self.tansy.Node)
    local things = scene:Find("Switches")
    self:TurnStars(false, things:Find("Stars").Node)
    local oil, tulip = things:Find("Gauge/Oil").Node:Get(app.EffectScript_ProgressBar), things:Find("Tulip").Node:Get(app.CVertexMorpher)
    local gleams = self.marked.obj_Gleam.Transform
    local title, close = gleams:Find("Title").Node:Get(app.EffectScript_UIImageAlphaMask), gleams:Find("Close").Node:Get(app.EffectScript_UITextureAlphaMask)
    local tab = gleams:Find("Tab").Node:Get(app.EffectScript_UIRawImageAlphaMask)
    self:Every(1 / 30, function()
        local share = (1 - math.cos(Clock.realNow * 0.9)) / 2
        oil:SetProgress(0.04 + 0.96 * share)
        tulip.m_BlendShapeFactor01 = share
        local away = { x = -Clock.realNow * 0.5 % 1, y = 0 }
        title.Offset, close.Offset, tab.Mask_Offset = away, away, away
    end)
end

function Materials:TurnIce(isOn)
    if isOn then Effects():StartRoleFrozenEffect(self.tansy.Node) else Effects():StopRoleFrozenEffect(self.tansy.Node) end
end

function Materials:TurnStone(isOn)
    if isOn then Effects():StartRoleStoneEffect(self.tansy.Node) else Effects():StopRoleStoneEffect(self.tansy.Node) end
end

function Materials:TurnAshes(isOn) Effects():StartDissolveEffectLua(BURN, self.tansy, not isOn, HER_ASHES, nil, nil) end
function Materials:TurnEmbers(isOn) self.tansy:Find("mesh").Node:Get(app.SecondGearInfo).Enabled = isOn end

function Materials:TurnGleam(isOn) self:Show("obj_Gleam", isOn) end

function Materials:TurnHindrance(isOn, things)
    things.Active = isOn
    if isOn then things:Get(app.EntranceMono):SetPlayer(app.GraphicsManager.Instance.MainCamera.Transform, self.tansy) end
end

function Materials:TurnLoot(isOn, loot)
    loot.Active = isOn
    for i = 0, isOn and loot.Transform.ChildCount - 1 or -1 do loot.Transform:Child(i).Node:Get(app.ItemDropEffect):Play(i * 0.2, nil, nil) end
end

-- They are always there. Whoever has chosen a plain picture sees fewer of them elsewhere.
function Materials:TurnStars(isOn, stars)
    app.EffectLevel.S_IsHigh = isOn
    stars.Active = false
    stars.Active = true
end

function Materials:OnClose()
    Switches.OnClose(self)
    Effects():Clear()
    app.GraphicsQualityManager.Instance:SetTemplateLevel(Settings.picture)
end

return Materials
