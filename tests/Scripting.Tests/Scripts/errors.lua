local shop = app.Workshop()

checkError("exception in a method", function() shop:Fail("no wood") end, "Workshop.Fail: no wood")
checkError("exception in a getter", function() return shop.Broken end, "Workshop.Broken: the gauge is broken")
local gone = app.Node("Lantern")
gone:DestroyNow()
checkError("call on a destroyed object", function() gone:Get(app.Transform) end, "'Lantern' (Node) has been destroyed")
checkError("exception in a constructor", function() return app.Workshop(-1) end, "Workshop: no shop has a negative number")
checkError("through three layers", function()
  shop:Ask(function() return shop:Ask(function() return shop:Fail("deep") end, 1) end, 1)
end, "Workshop.Fail: deep")
checkError("in a coroutine", coroutine.wrap(function() shop:Fail("inside") end), "Workshop.Fail: inside")
checkError("as the last call", function() return shop:Fail("tail") end, "Workshop.Fail: tail")

local problem = { code = 7 }
local works, got = pcall(function() shop:Ask(function() error(problem) end, 1) end)
check("a table as error stays itself", got, problem)

local guarded = coroutine.wrap(function()
  local works, message = pcall(shop.Fail, shop, "caught")
  coroutine.yield(works)
  return message
end)
check("pcall in a coroutine", guarded(), false)
check("which then goes on", guarded():match("Workshop.Fail: caught"), "Workshop.Fail: caught")

local depth = 0
local function dive(v)
  depth = depth + 1
  return shop:Ask(dive, v)
end
local works, message = pcall(dive, 1)
check("endless recursion", works, false)
check("says so with its place", message:match("^errors.lua:%d+: Workshop.Ask: (stack overflow)"), "stack overflow")
check("after many levels", depth > 50 and depth < 250, true)
local function fall() return 1 + fall() end
check("recursion in the script alone", pcall(fall), false)
