-- Buttons that count, are held, turn grey or listen only where they can be seen; a knob to turn and a flame to throw.
local GalleryPage = require "GalleryPage"
local Sound = require "Sound"

local Buttons = GalleryPage.New()
local LIT, UNLIT = { r = 1, g = 0.77, b = 0.35, a = 1 }, { r = 0.11, g = 0.14, b = 0.25, a = 0.5 }
local ways = { Left = { x = -1, y = 0 }, Right = { x = 1, y = 0 }, Up = { x = 0, y = 1 }, Down = { x = 0, y = -1 } }

function Buttons:OnOpen()
    self.pressed, self.hits = 0, 0
    local marked = self.marked
    marked.lumobtn_Hold.onLongPress = function() self:Light(true) end
    self:Every(0.05, function() if not marked.lumobtn_Hold.IsPressed then self:Light(false) end end)
    local knob = marked.lumodrag_Knob
    local rest = knob.Transform.AnchoredPosition
    knob.OnDragMoveEx = function(_, _, x, y)
        marked.obj_Needle.Transform.LocalEuler = { x = 0, y = 0, z = math.deg(math.atan(y - rest.y, x - rest.x)) - 90 }
    end
    marked.tswipe_Area.SwipeCallBack = function(direction) self:Throw(direction) end
end

function Buttons:OnCount()
    self.pressed = self.pressed + 1
    self:Write("lumobtn_Count", tostring(self.pressed))
end

function Buttons:Light(isLit)
    if self.isLit == isLit then return end
    self.isLit = isLit
    self.marked.lumoimage_Wick.Color = isLit and LIT or UNLIT
    if isLit then Sound.Play("ui_open") end
end

function Buttons:OnGrey(isOn, toggle)
    self.marked.lumobtn_Plain:SetGrayWithInteractable(isOn)
    toggle.Transform:Find("Off").Node.Active = not isOn
end

function Buttons:OnStar()
    self.hits = self.hits + 1
    self:Say("text_Star", tostring(self.hits))
end

-- The flame flies out and comes back in.
function Buttons:Throw(direction)
    local way, flame = ways[tostring(direction)], self.marked.tswipe_Area.Transform:Find("Moth")
    if not way then return end
    Sound.Play("ui_tab")
    app.Tweens.Kill(flame)
    app.TransformTweens.LocalMove(flame, { x = way.x * 280, y = way.y * 180, z = 0 }, 0.2):OnComplete(function()
        flame.LocalPosition = { x = -way.x * 280, y = -way.y * 180, z = 0 }
        app.TransformTweens.LocalMove(flame, { x = 0, y = 0, z = 0 }, 0.35)
    end)
end

return Buttons
