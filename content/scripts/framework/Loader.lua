-- Assets by path. The program reports every arrival to one function; here it finds back to who asked.
local Loader = {}
local waiting = {}

local function Wait(path, done)
    waiting[path] = waiting[path] or {}
    table.insert(waiting[path], done or function() end)
end

-- An instance of a template below the given transform, at its origin.
function Loader.Instance(path, parent, done)
    Wait(path, done)
    app.AssetBundleManager.Instance:LoadTemplateInstance(path, parent)
end

function Loader.Texture(path, done)
    Wait(path, done)
    app.AssetBundleManager.Instance:LoadTexture(path)
end

function Loader.Arrived(path, asset, reference)
    local done = waiting[path] and table.remove(waiting[path], 1)
    if done then done(asset, reference) end
end

-- What has been loaded keeps its place in the world; most things belong to the origin of their parent.
function Loader.Settle(transform)
    transform.LocalPosition = { x = 0, y = 0, z = 0 }
    transform.LocalRotation = { x = 0, y = 0, z = 0, w = 1 }
    transform.LocalScale = { x = 1, y = 1, z = 1 }
end

function Loader.Fill(rect)
    Loader.Settle(rect)
    rect.OffsetMin, rect.OffsetMax = { x = 0, y = 0 }, { x = 0, y = 0 }
end

return Loader
