-- What has to be there before a fight begins: its place, the interface, and whoever fights first.
local Army = require "Army"
local Loader = require "Loader"
local Places = require "Places"
local UIManager = require "UIManager"

local Arrival = {}
local VIEW = "UI/Battle/BattleView"

-- The figures of the first wave stand ready below one node, from which the program takes them.
local roles

local function PlaceInterface(done)
    Loader.Instance(VIEW, UIManager.Layer("NormalLayer"), function(view)
        Loader.Fill(view)
        view.Node.Name = "BattleView"
        done()
    end)
end

-- A stage that nobody knows has no place.
function Arrival.Prepare(place, done)
    UIManager.Switch("BattleWait", nil, function(wait)
        if not place then return PlaceInterface(done) end
        wait:Hang(Places.Pictures(place))
        Places.Reach(place, function(part) wait:SetProgress(part) end, function() PlaceInterface(done) end,
            function() UIManager.Switch("Town", { window = "StageMap" }) end)
    end)
end

function Arrival.Gather(sides, done)
    if not roles then
        roles = app.Node("Roles")
        roles.Active = false
    end
    app.BattleManager.Inst:SetRolePool(roles)
    local missing, all, wait = 1, 1, UIManager.Find("BattleWait")
    local function Arrived()
        missing = missing - 1
        if wait then wait:SetProgress(1 - missing / all) end
        if missing == 0 then done() end
    end
    for pool, side in pairs(sides) do
        for _, id in ipairs(side) do
            if id > 0 then
                local path = Army.Figure(id)
                missing, all = missing + 1, all + 1
                app.FPoolManager.Instance:LoadObjectFromPool(path, roles.Transform, function(_, role)
                    role.Node.Name = path:match("[^/]+$")
                    Arrived()
                end, pool, false)
            end
        end
    end
    Arrived()
end

function Arrival.Forget() if roles then roles:Destroy() end end

return Arrival
