check("no C libraries", package.cpath, "")
check("no way to load one", package.loadlib, nil)
check("no binary chunks", (load(string.dump(function() end))), nil)
check("text chunks", load("return 5")(), 5)
local world = { five = 5 }
check("own globals", load("return five", "x", "t", world)(), 5)
checkError("classes cannot be replaced", function() app.Node = 1 end, "classes cannot be added")
check("handles keep their kind", getmetatable(app.Workshop()), false)

-- What the game does before a restart of its scripts.
local kept = { app = 1, bridge = 1, check = 1, checkError = 1, report = 1, math = 1, string = 1, table = 1, tostring = 1, pcall = 1, package = 1, load = 1, getmetatable = 1, _G = 1, next = 1 }
local globals = _G
for name in next, globals do if not kept[name] then globals[name] = nil end end
check("after a restart", app.Workshop():Add(1, 2), 3.0)
check("new classes too", app.Rect and 1, 1)
