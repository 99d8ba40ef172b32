-- Colours, outlines, pictures between words, and links that tell where they lead.
local Clock = require "Clock"
local GalleryPage = require "GalleryPage"
local Texts = require "Texts"

local Page = GalleryPage.New()

function Page:OnOpen()
    local marked = self.marked
    local talk = self.node.Transform:Find("Chat/Talk").Node:Get(app.ExtendText)
    marked.lumotext2_Tale.Text = Texts.Get("gallery.tale")
    marked.lumoTexetIS_Mail.Text = Texts.Get("gallery.mail")
    talk.Text = Texts.Get("gallery.talk")
    marked.lumotext_Short:ChangeFormat()
    marked.lumoimgtext_Price.text = Texts.Get("gallery.price")
    marked.slider_Spacing.Changed:Add(function(value) marked.lumotext2_Tale.spacing = value end)
    local function Tell(target) self:Tell(target) end
    marked.lumotext2_Tale.onHrefClick:Add(Tell)
    marked.lumoTexetIS_Mail.onHrefClick:Add(Tell)
    talk.OnHrefClick:Add(Tell)
end

function Page:Tell(target)
    self:Say("text_Heard", Texts.Get("gallery.heard", { target }))
    self:Show("obj_Heard", true)
    Clock.Cancel(self.hiding)
    self.hiding = Clock.After(1.6, function() if not self.isClosed then self:Show("obj_Heard", false) end end)
end

return Page
