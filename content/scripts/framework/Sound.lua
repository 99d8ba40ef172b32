-- Sounds by short names.
local Sound = {}

function Sound.Play(name) app.AudioManager.Instance:PlaySound("Audio/" .. name, nil, 1, nil, 1) end
function Sound.Music(name) app.AudioManager.Instance:PlayfadeinMusic("Audio/Music/" .. name, 1.5, true) end

return Sound
