-- The valley wakes up: a short film for whoever comes for the first time.
local Save = require "Save"

local Opening = {}
local FILM = "duskhollow_open_movie"

function Opening.Show(done)
    if Save.Get("openingSeen", 0) > 0 then return done() end
    app.VideoManager.Instance:Play(FILM, -1, nil, function()
        Save.Set("openingSeen", 1)
        done()
    end, true, false, false, 1, 1, 1)
    app.LauncherReflection.LauncherComplete()
end

return Opening
