-- Sounds and music by short names.
local Clock = require "Clock"
local Tables = require "Tables"

local Sound = {}
-- A piece is silent one second before the time that it gets to go.
local COMES, GOES = 1.5, 1.6
-- A blow is one of many and as loud as the music below it; a button sounds alone.
local BLOW_VOLUME, TOGETHER = 0.5, 0.06
-- What is heard around the player comes and goes within half a second.
local BLEND = 2
local STEP, MUSIC = "Audio/step", "^Audio/Music/"

local began, around, near = {}, {}, {}
local held = {}
-- The piece that comes when the present one has gone.
local coming

-- By its number in the table of sounds. What isn't there stays silent.
local function Path(id)
    local row = Tables.Row(app.AudioConfig, id)
    return row and row.path or ""
end

-- A file comes some frames after it was asked for: too late for what is seen now.
function Sound.Prepare()
    local function Hold(path) app.ResourceManager.Instance:LoadAudioClip(path, function(_, use) held[#held + 1] = use end) end
    Hold(STEP)
    for _, row in ipairs(Tables.All(app.AudioConfig)) do
        if not row.path:find(MUSIC) then Hold(row.path) end
    end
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

-- One piece goes before the next one comes. Whoever asks for the present one lets it go on.
local function Change(path)
    local audio = app.AudioManager.Instance
    local present = audio:GetCurrentMusicPath()
    -- of nothing, or of a piece that still loads, nobody would tell that it has gone
    if not audio:IsPlaying() or not audio:IsSame(present) then
        coming = nil
        audio:PlayfadeinMusic(path, COMES, true)
    elseif coming then
        coming = path
    elseif path ~= present then
        coming = path
        audio:FadeOutlMusic(GOES, function()
            path, coming = coming, nil
            if path then audio:PlayfadeinMusic(path, COMES, true) end
        end)
    end
end

function Sound.Music(name) Change("Audio/Music/" .. name) end

-- Music by its number in the table of sounds.
function Sound.Piece(id) Change(Path(id)) end

local function Blend(last)
    local now = Clock.realNow
    local most = BLEND * (now - last)
    for name, source in pairs(around) do
        -- one that still loads would begin in the middle of its way
        local wanted = source.player.IsPlaying and near[name] or 0
        source.volume = source.volume + math.max(-most, math.min(wanted - source.volume, most))
        source.player.Volume = source.volume * app.AudioManager.Instance.AudioVolume
        if not near[name] and source.volume == 0 then
            source.player.Node:Destroy()
            around[name] = nil
            Log(name .. " is no longer heard")
        end
    end
    if next(around) then Clock.After(0, function() Blend(now) end) end
end

-- What is heard for as long as one is there: how near each is, from 0 to 1. What isn't named goes.
function Sound.Around(all)
    near = all
    local isSilent = not next(around)
    for name in pairs(near) do
        if not around[name] then
            local player = app.Node(name):GetOrAdd(app.SoundPlayer)
            player.Loop = true
            app.AudioManager.Instance:PlaySound("Audio/Around/" .. name, nil, 0, player)
            around[name] = { player = player, volume = 0 }
            Log(name .. " begins to be heard")
        end
    end
    if isSilent and next(around) then Blend(Clock.realNow) end
end

-- The game starts over.
function Sound.Forget()
    for _, source in pairs(around) do source.player.Node:Destroy() end
    for _, use in ipairs(held) do use:Release() end
    around, held = {}, {}
end

return Sound
