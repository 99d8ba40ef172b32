-- Grandmother Snuffer in all her moods. Each is fought with a panel of its own.
local Loader = require "Loader"
local Screen = require "Screen"
local StageMap = require "StageMap"
local Texts = require "Texts"

local BossHall = Screen.New { grows = true }
local ROWS, FIRST, ICONS = 4, 3003, { "bell", "friends", "trophy", "map", "moon", "shield", "sword", "flame" }

function BossHall:OnOpen()
    for number, icon in ipairs(ICONS) do
        local mode = self.marked["lumobtn_" .. (number <= ROWS and "Left" or "Right") .. (number - 1) % ROWS].Transform
        local stage = FIRST + number - 1
        StageMap.Count(mode, stage)
        mode:Find("Disc/Icon").Node:Get(app.LumoImage).SpriteName = icon
        mode:Find("Name").Node:Get(app.Label).Text = Texts.Get("stage." .. stage)
        mode:Find("About").Node:Get(app.Label).Text = Texts.Get("boss.about" .. number)
    end
    Loader.Instance("Roles/Snuffer/high", nil, function(boss)
        if self.isClosed then return boss.Node:Destroy() end
        self.boss = boss.Node
        self.marked.lumorawimage_Boss.Node:Get(app.RenderToTexture):RenderToRT(boss.Node, 560, 560, 1, { x = 0, y = -0.82, z = 10 })
        boss.LocalEuler = { x = 0, y = 160, z = 0 }
        boss.Node:Get(app.Animator):SetParameter("state", 4)
    end)
end

function BossHall:Clicked(key, component, isOn)
    local row, number = key:match("_(%a+)(%d)$")
    if not row then return Screen.Clicked(self, key, component, isOn) end
    self:LeadTo("Lineup", { stage = FIRST + tonumber(number) + (row == "Right" and ROWS or 0), back = self.name, before = self.arguments })
end

function BossHall:OnClose() if self.boss then self.boss:Destroy() end end

return BossHall
