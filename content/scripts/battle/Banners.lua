-- The banners of joint skills. The program puts the plain pictures of the heroes on them, for each wave anew.
local Army = require "Army"

local Banners = {}

-- A pet that comes in the same moment would fly before the faces of the two. Pets are named by their number.
local function SendPetsAway(layer)
    for i = 0, layer.ChildCount - 1 do
        local pet = layer:Child(i).Node
        if tonumber(pet.Name) then pet.Active = false end
    end
end

function Banners.Dress()
    local layer = app.Launcher.Inst.TopUIRoot.Transform:Find("TopLayer")
    for i = 0, layer.ChildCount - 1 do
        if layer:Child(i).Node.Active and layer:Child(i):Find("Role") then SendPetsAway(layer) end
        for number = 1, 2 do
            local at = layer:Child(i):Find(("Role/ui_jn_pic_role%dNode/ui_jn_pic_role0%d"):format(number, number))
            local picture = at and at.Node:Get(app.LumoRawImage)
            local card = picture and picture.CurrentPath:match("/Banner/(%d+)$")
            local dressed = card and Army.Dressed(math.tointeger(card) * 10, picture.CurrentPath)
            if dressed and dressed ~= picture.CurrentPath then
                picture.Alpha = 0 -- nobody sees the plain one meanwhile
                picture:LoadImage(dressed)
            end
        end
    end
end

return Banners
