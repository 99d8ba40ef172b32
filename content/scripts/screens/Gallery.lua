-- Everything that screens are made of, page by page. Each page is a small screen of its own within the window.
local Screen = require "Screen"
local Sound = require "Sound"
local Tabs = require "Tabs"
local UIManager = require "UIManager"

local Gallery = Screen.New { grows = true }
local pages = { "Buttons", "Pictures", "Texts", "Input", "Lists", "Scrolling", "Carousels", "Windows", "Weather", "Lights", "Post", "Materials" }

-- Behind these lies a scene of their own instead of the town.
local outside = { Weather = true, Lights = true, Post = true, Materials = true }

function Gallery:OnOpen() self:Turn(self.arguments.page or pages[1]) end

function Gallery:Turn(page)
    if self.page == page then return end
    if self.page then UIManager.Close("Gallery" .. self.page) end
    self.page = page
    if not outside[page] then self:GoIn() end
    for i, name in ipairs(pages) do if name == page then Tabs.Turn(self, "Tab", #pages, i - 1) end end
    UIManager.Open("Gallery" .. page, { parent = self.marked.rect_Page })
end

function Gallery:Clicked(key, component, isOn)
    local tab = tonumber(key:match("Tab(%d+)"))
    if not tab then return Screen.Clicked(self, key, component, isOn) end
    Sound.Play("ui_tab")
    self:Turn(pages[tab + 1])
end

-- The page is among the things that it shows: no paper lies between them.
function Gallery:GoOut(scene)
    if self.scene then self.scene:Destroy() else self:Bare(true) end
    self.scene = scene
    self:Widen(scene.Transform:Find("Main Camera"))
end

function Gallery:GoIn()
    if not self.scene then return end
    self.scene:DestroyNow()
    self.scene = nil
    self:Bare(false)
end

function Gallery:Bare(isBare)
    self:Show("obj_Shade", not isBare)
    self.marked.rect_Window.Node:Get(app.Image).Enabled = not isBare
    if isBare then self:Unblur() else self:Blur() end
    local town = UIManager.Find("Town")
    if town then town:Rest(isBare) end
end

function Gallery:OnClose()
    UIManager.Close("Gallery" .. self.page)
    self:GoIn()
end

return Gallery
