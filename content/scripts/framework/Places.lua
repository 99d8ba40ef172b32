-- Some places don't ship with the game: the package server gives them to those who go there. If one doesn't come, the player decides.
local Texts = require "Texts"
local UIManager = require "UIManager"

local Places = {}
local POOL, PLACES = "Default", "^scenes/"
-- What came could not be stored; with all other codes it did not come.
local STORAGE = { [-1] = true, [62] = true, [100] = true }
local PICTURES = { ["Scenes/Battle/GrandFair"] = { "Images/Story/fair_1", "Images/Story/fair_2" } }

-- How to go on, by the path of what didn't come, and whether the player has given up.
local failed, isGivenUp = {}, false

-- What there is to see of a place before one gets there.
function Places.Pictures(path) return PICTURES[path] or {} end

-- The place stands ready for the battle, unless it is missing; whoever gives up goes back. Tells how much of it has been fetched.
function Places.Reach(path, tell, done, back)
    isGivenUp = false
    local packages = app.PackageManager.Instance
    local coming = packages:BeginSampleLoadAbs(path)
    coming:add_OnProgressChanged(function() tell(coming.Progress) end)
    app.FPoolManager.Instance:CacheObjToPool(path, function()
        packages:EndSampleLoadAbs(path)
        if isGivenUp then back() else done() end
    end, POOL, true, 1)
end

local function Decide(isAgain)
    local all = failed
    failed, isGivenUp = {}, not isAgain
    for path, again in pairs(all) do
        if isAgain then again() else app.PackageManager.Instance:TryCancleLoadAssetBundle(path) end
    end
end

-- A picture or a piece of music is no reason to stay at home.
function Places.Failed(path, code, _, again)
    if not path:find(PLACES) then return app.PackageManager.Instance:TryCancleLoadAssetBundle(path) end
    failed[path] = again
    UIManager.Open("Question", { text = Texts.Get(STORAGE[code] and "question.full" or "question.away"), yes = Texts.Get("question.again"), no = Texts.Get("question.back"), answer = Decide })
end

return Places
