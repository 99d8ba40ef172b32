-- What the pages of the gallery have in common. The way back leaves the whole gallery.
local Clock = require "Clock"
local Screen = require "Screen"

local GalleryPage = Screen.New()
GalleryPage.__index = GalleryPage

function GalleryPage.New() return setmetatable({}, GalleryPage) end

function GalleryPage:OnBack() require("UIManager").Find("Gallery"):Close() end

-- Until the page is turned.
function GalleryPage:Every(seconds, call)
    local again
    again = Clock.Every(seconds, function()
        if self.isClosed then Clock.Cancel(again) else call() end
    end)
end

return GalleryPage
