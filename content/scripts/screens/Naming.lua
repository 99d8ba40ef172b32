-- What shall the warden be called? There is always a name ready, so that one tap is enough.
local Screen = require "Screen"
local Sound = require "Sound"
local Texts = require "Texts"
local Warden = require "Warden"

local Naming = Screen.New { grows = true }

function Naming:OnOpen()
    self:OnOther()
    local field = self.marked.lumoinputfield_Name
    field.onValueChange:Add(function() self:Say("text_Why", "") end)
    -- the field has the keys while one types
    field.onEndEdit:Add(function()
        if self.isClosed then return end
        if app.Keyboard.WasPressed(app.KeyCode.Return) then self:OnTake() elseif app.Keyboard.WasPressed(app.KeyCode.Escape) then self:Close() end
    end)
end

function Naming:OnOther()
    Sound.Play("ui_tab")
    local field = self.marked.lumoinputfield_Name
    field.text = Warden.Suggest(field.text ~= "" and field.text or Warden.Name())
    field:ActivateInputField() -- whoever types at once has another one
end

function Naming:OnTake()
    local field = self.marked.lumoinputfield_Name
    local name = field.text:gsub("%s+", " "):match("^ ?(.-) ?$")
    local against = Warden.Against(name)
    if against then
        Sound.Play("ui_refuse")
        field:ActivateInputField()
        return self:Say("text_Why", Texts.Get(against))
    end
    Warden.Rename(name)
    self:Close()
end

return Naming
