-- The rows of the game's tables.
local Tables = {}

local function Store() return app.TamselCore.ConfigManager.Instance end

-- Nothing where there is none of that number.
function Tables.Row(class, id) return Store():GetConfigFromDic(class, id) end

function Tables.All(class)
    local rows, all = {}, Store():GetConfigDic(class)
    for i = 0, all.Length - 1 do rows[i + 1] = all[i] end
    return rows
end

return Tables
