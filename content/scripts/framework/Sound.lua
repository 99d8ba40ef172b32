-- Sounds by short names.
local Clock = require "Clock"

local Sound = {}
local FADE = 1.5
-- A blow is one of many and as loud as the music below it; a button sounds alone.
local BLOW_VOLUME, TOGETHER = 0.5, 0.06
local around, began = {}, {}

-- By its number in the table of sounds. What isn't there stays silent.
local function Path(id)
    local row = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.AudioConfig, id)
    return row and row.path or ""
end

-- Equal sounds that begin together add up, so the first is heard for all.
local function Begin(path, volume, pitch)
    if Clock.realNow - (began[path] or -1) < TOGETHER then return end
    began[path] = Clock.realNow
    app.AudioManager.Instance:PlaySound(path, nil, volume or 1, nil, pitch or 1)
end

function Sound.Play(name, pitch, volume) Begin("Audio/" .. name, volume, pitch) end

-- What a fight lets sound, by its number in the table.
function Sound.Blow(id, volume) Begin(Path(id), volume or BLOW_VOLUME) end

function Sound.Music(name) app.AudioManager.Instance:PlayfadeinMusic("Audio/Music/" .. name, FADE, true) end

-- What is heard for as long as one is there: the names of all that shall go on, and nothing else does.
function Sound.Around(names)
    local wanted = {}
    for _, name in ipairs(names) do
        wanted[name] = true
        if not around[name] then
            app.AudioManager.Instance:PlayLoopSound("Audio/Around/" .. name)
            Log(name .. " begins to be heard")
        end
    end
    for name in pairs(around) do
        if not wanted[name] then
            app.AudioManager.Instance:DiscardLoopSound("Audio/Around/" .. name)
            Log(name .. " is no longer heard")
        end
    end
    around = wanted
end

-- Music by its number in the table of sounds.
function Sound.Piece(id)
    app.AudioManager.Instance:PlayfadeinMusic(Path(id), FADE, true)
end

return Sound
