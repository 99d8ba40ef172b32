-- One picture in all its looks, portraits and sprites by their paths and names, circles and rings, and a hero on a stage of her own.
local GalleryPage = require "GalleryPage"
local Loader = require "Loader"

local Pictures = GalleryPage.New()
local heads = { "Tansy", "Osk", "Pell", "Merrin", "Fenn", "Ibbet" }
local moods = { "1f600", "1f60d", "1f622", "1f620", "1f631" }
local signs = { "flame", "drop", "leaf", "rock", "moon", "star" }

function Pictures:OnOpen()
    local marked = self.marked
    marked.lumoimage_Look1:SetGray(true)
    marked.lumoimage_Look2:SetBlack(true)
    marked.lumoimage_Look3.RectOffset = { x = 0, y = 0, z = 46, w = 0 }
    marked.lumoimage_Look3:SetVerticesDirty()
    marked.lumoimage_Look4.IsFlipY = true
    marked.lumoimage_Look4:SetVerticesDirty()
    self.head = 0
    self:OnNext()
    self:Every(1 / 30, function() self:Run() end)
    Loader.Instance("Roles/Tansy/high", nil, function(hero) self:Invite(hero) end)
end

function Pictures:OnNext()
    self.head = self.head % #heads + 1
    self.marked.lumorawimage_Head:LoadImage("Images/Head/" .. heads[self.head])
    self.marked.lumoimage_Mood:LoadSingleSprite("UI/Atlas/emoji/" .. moods[self.head % #moods + 1])
    self.marked.lumoimage_Sign:LoadAtlasSprite("UI/Atlas/icons", signs[self.head])
end

function Pictures:Run()
    local marked = self.marked
    self.turn = ((self.turn or 0) + 1 / 120) % 1
    for _, shape in ipairs { marked.lumoimage_Ring, marked.lumoimage_Pie } do
        shape.FillPercent = self.turn
        shape:SetVerticesDirty()
    end
    self:Say("text_Ring", string.format("%.0f", self.turn * 100))
    marked.obj_Bar:Get(app.SliderImage):OnUpdate(self.turn, 528)
    if self.hero then self.hero.LocalEuler = { x = 0, y = 180 + 40 * math.sin(self.turn * 2 * math.pi), z = 0 } end
end

function Pictures:Invite(hero)
    if self.isClosed then return hero.Node:Destroy() end
    self.marked.lumorawimage_Stage.Node:Get(app.RenderToTexture):RenderToRT(hero.Node, 440, 440, 0.62, { x = 0, y = -0.5, z = 10 })
    self.hero = hero
    local animator = hero.Node:Get(app.Animator)
    animator:SetParameter("state", 4)
    animator:Play("idle_1", -1, 0)
end

return Pictures
