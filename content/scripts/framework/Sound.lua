-- Sounds by short names.
local Sound = {}
local FADE = 1.5
local around = {}

function Sound.Play(name, pitch, volume) app.AudioManager.Instance:PlaySound("Audio/" .. name, nil, volume or 1, nil, pitch or 1) end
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
    local row = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.AudioConfig, id)
    app.AudioManager.Instance:PlayfadeinMusic(row.path, FADE, true)
end

return Sound
