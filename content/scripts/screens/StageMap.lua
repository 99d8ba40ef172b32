local Screen = require "Screen"
local Save = require "Save"
local UIManager = require "UIManager"

local StageMap = Screen.New { grows = true }
local stages = { 3001, 3002, 3003, 3014 }

function StageMap:Clicked(key)
    if key == "lumobtn_Close" then return self:Close() end
    local stage = stages[tonumber(key:match("Stage(%d)"))]
    Save.Set("stage", stage)
    self:Close()
    UIManager.Open("Lineup", { stage = stage })
end

return StageMap
