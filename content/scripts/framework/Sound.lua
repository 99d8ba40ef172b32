-- Sounds by short names.
local Sound = {}
local FADE = 1.5

function Sound.Play(name, pitch) app.AudioManager.Instance:PlaySound("Audio/" .. name, nil, 1, nil, pitch or 1) end
function Sound.Music(name) app.AudioManager.Instance:PlayfadeinMusic("Audio/Music/" .. name, FADE, true) end

-- Music by its number in the table of sounds.
function Sound.Piece(id)
    local row = app.TamselCore.ConfigManager.Instance:GetConfigFromDic(app.AudioConfig, id)
    app.AudioManager.Instance:PlayfadeinMusic(row.path, FADE, true)
end

return Sound
