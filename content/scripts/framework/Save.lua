-- Small things that the game remembers.
local Save = {}
local prefix = "game."

function Save.Get(key, default)
    if type(default) == "number" then return app.Preferences.GetFloat(prefix .. key, default) end
    return app.Preferences.GetText(prefix .. key, default or "")
end

function Save.Set(key, value) app.Preferences.Set(prefix .. key, value) end

return Save
