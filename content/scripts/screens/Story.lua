-- The lamp by the mill: a cut-scene, and a talk in its middle.
local Army = require "Army"
local Clock = require "Clock"
local Deeds = require "Deeds"
local Loader = require "Loader"
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"
local UIManager = require "UIManager"
local Valley = require "Valley"

local Story = Screen.New()
local TANSY, HER_FIGURE = 1010, "Roles/Tansy/prf_Tansy"
local POOL, BLACK = "StoryRole", { r = 0, g = 0, b = 0, a = 1 }
-- Who speaks, and how: one side, pose and mood.
local lines = {
    { "Left", "daiji", "moren" }, { "Right", "daiji", "moren" }, { "Left", "daiji", "jingya" }, { "Right", "chayao", "moren" }, { "Left", "daiji", "weixiao" },
}
local roles = { Left = { "Tansy", 70101 }, Right = { "Merrin", 70104 } }

function Story:OnOpen()
    app.FPoolManager.Instance:CreatePool(POOL)
    self.hooks = {
        Talk = function() self:Talk() end,
        End = function() self:GoHome() end,
        OnPlay = function() self:Show("obj_Curtain", false) end,
    }
    for event, answer in pairs(self.hooks) do app.CinemaSystem.AddEventListener(event, answer) end
    app.CinemaSystem.RegisterEventResponserAndStart(app.CinemaEventResponser())
    self.guests = {}
    app.CinemaSystem.LoadDynamicCharacterHook = function(name) return self.guests[name] end
    app.TimelineExtend.LoadDynamicCharacterHook = app.CinemaSystem.LoadDynamicCharacterHook
    app.ResourcesLoadBridge.LoadTemplateHook = function(path, done, given)
        Loader.Instance(path == HER_FIGURE and Army.Dressed(TANSY, path) or path, nil, function(made)
            if made then made.Node.Name = path:match("[^/]+$") end -- the scene finds her match by it
            done(made and made.Node, given)
        end)
    end
    self:Begin()
end

function Story:Begin()
    self:Invite("Merrin", "Roles/Merrin/prf_Merrin", function()
        Loader.Instance("Story/DeadLamp", nil, function(scene)
            if self.isClosed then return scene.Node:Destroy() end
            Loader.Settle(scene)
            self:Widen(scene:Find("Camera"))
            self.scene = scene.Node
        end)
    end)
end

function Story:Invite(name, figure, done)
    Loader.Instance(figure, nil, function(guest)
        if self.isClosed then return guest.Node:Destroy() end
        self.guests[name] = guest.Node
        done()
    end)
end

-- The scene stands still while they talk, and nobody says a word before both are there.
function Story:Talk()
    self.scene:Get(app.Animator).Speed = 0
    self:Show("obj_Talk", true)
    self.portraits = {}
    for side, role in pairs(roles) do
        local portrait = self.marked["rawimage_" .. side].Node:Get(app.Dialogue3DShow)
        portrait:Init(side == "Left" and Army.Dressed(TANSY, role[1]) or role[1], side == "Left" and 0 or 1, 2, function()
            portrait:InitDefaultAni(nil)
            portrait:FadeOut(0.1)
            self.portraits[side] = portrait
            if not self.portraits.Left or not self.portraits.Right then return end
            self.line = 0
            self:OnNext()
        end)
    end
end

function Story:OnNext()
    if not self.line then return end
    self.line = self.line + 1
    local line = lines[self.line]
    if not line then return self:GoOn() end
    local side, text = line[1], Texts.Get("story." .. self.line)
    self.marked.rect_Speech.Node.Active = true
    self:Say("text_Name", Texts.Get(roles[side][2]))
    local sign, edge = self.marked.rect_Name, side == "Left" and 0 or 1
    sign.AnchorMin, sign.AnchorMax, sign.AnchoredPosition = { x = edge, y = 1 }, { x = edge, y = 1 }, { x = edge == 0 and 140 or -140, y = 2 }
    self:Say("text_Line", text)
    for other, portrait in pairs(self.portraits) do
        if other == side then
            portrait:FadeIn(0.25)
            portrait:AutoTalk(1.2 + #text * 0.02, app.EStoryRolePose[line[2]], app.EStoryRoleMood[line[3]])
        else
            portrait:FadeOut(0.25)
        end
    end
    Sound.Play("ui_tab")
end

function Story:GoOn()
    self:Show("obj_Talk", false)
    self.scene:Get(app.Animator).Speed = 1
end

-- The picture is dark when the first scene ends, and when this one does.
function Story:GoHome() self:Invite("Tansy", Army.Look(TANSY), function() self:WalkHome() end) end

function Story:WalkHome()
    Loader.Instance("Story/WayHome", nil, function(scene)
        if self.isClosed then return scene.Node:Destroy() end
        Loader.Settle(scene)
        self:Widen(scene:Find("Ways/Camera"))
        self.scene:Destroy()
        self.scene = scene.Node
        local director, effect = self.scene:Get(app.Director), app.GraphicsManager.Instance.Effect
        director:add_Stopped(function() self:Close() end)
        effect:FadeIn(BLACK, 0.8, false, nil)
        Clock.After(director.Sequence.Duration - 0.9, function() if not self.isClosed then effect:FadeOut(BLACK, 0.8, false, nil) end end)
    end)
end

function Story:OnSkip() self:Close() end

-- The lamp burns now. Whoever came on foot stands beside it.
function Story:Close()
    if self.isLeaving then return end
    self.isLeaving = true
    Deeds.Done("story")
    Valley.ToldOfTheMill()
    if self.arguments.from then UIManager.Switch("Valley", { at = self.arguments.from }) else UIManager.Switch("Town") end
end

function Story:OnClose()
    for event, answer in pairs(self.hooks) do app.CinemaSystem.RemoveEventListener(event, answer) end
    app.CinemaSystem.ClearEventResponser()
    app.CinemaSystem.LoadDynamicCharacterHook, app.ResourcesLoadBridge.LoadTemplateHook, app.TimelineExtend.LoadDynamicCharacterHook = nil, nil, nil
    if self.scene then self.scene:Destroy() end
    for _, guest in pairs(self.guests) do guest:Destroy() end
    app.GraphicsManager.Instance.Effect:FadeIn(BLACK, 0.6, false, nil)
end

return Story
