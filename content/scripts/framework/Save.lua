-- Small things that the game remembers.
local Save = {}
local prefix = "game."

function Save.Get(key, default)
    if type(default) == "number" then return app.Preferences.GetFloat(prefix .. key, default) end
    return app.Preferences.GetText(prefix .. key, default or "")
end

-- A number is kept with its fraction, as it is read.
function Save.Set(key, value)
    app.Preferences.Set(prefix .. key, type(value) == "number" and value + 0.0 or value)
end

return Save
