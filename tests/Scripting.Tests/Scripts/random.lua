-- Calls everything with anything. What is tested is that the program is still there afterwards, and no larger.
local pb = require "pb"
pb.load { schema = "message Side { optional int32 hp = 1; repeated Side sides = 2; map<string, Side> named = 3; }" }
math.randomseed(7)

local shop, node, gone = app.Workshop(), app.Node("Lamp"), app.Node("Gone")
gone:DestroyNow()
local loop = { hp = 1 }
loop.sides = { loop }
loop[1] = loop

local values = {
  function() return nil end,
  function() return math.random(0) end,
  function() return math.random(-3, 300) end,
  function() return math.random() * 10 ^ math.random(-5, 40) end,
  function() return 0 / 0 end,
  function() return 1 / 0 end,
  function() return math.random(2) == 1 end,
  function() return string.char(math.random(0, 255), math.random(0, 255)) end,
  function() return "Side" end,
  function() return ({ "", "Merry", "12", "hp" })[math.random(4)] end,
  function() return {} end,
  function() return { 1, "a", x = 1, y = {} } end,
  function() return loop end,
  function() return function(...) return ... end end,
  function() return function() error("no") end end,
  function() return tostring end,
  function() return shop.Add end,
  function() return shop:Tripler() end,
  function() return coroutine.create(tostring) end,
  function() return io.stdout end,
  function() return shop end,
  function() return app.Workshop(1) end,
  function() return node end,
  function() return gone end,
  function() return shop.Numbers end,
  function() return shop.Prices end,
  function() return shop.Names end,
  function() return app.Mood.Merry end,
  function() return app.Node end,
  function() return app.Workshop end,
  function() return app end,
  function() return shop:Wait(3) end,
}
local function any() return values[math.random(#values)]() end

local members = {}
for name in ([[Bool SByte Byte UShort Int UInt Long ULong Float Double Text Bytes MoodOf Point Turn Paint Paint32 Frame Beam Maybe Class Any
  KindOf Open Wait Seconds Sum SumList Total Table IsShown Divide Join Greet Make Fail Add Take Ask AskTwice Spread add_Rang remove_Rang Ring
  Visit Same Steps Describe Label Number Title Speed Place Mood Shown Anything Broken Names Equals GetType ToString Missing]]):gmatch("%S+") do
  members[#members + 1] = name
end

local ways = {
  function(name, ...) return shop[name](shop, ...) end,
  function(name, ...) return shop[name](...) end,
  function(name, value) shop[name] = value end,
  function(_, key, value) app.Workshop[key] = value end,
  function(_, ...) return app.Workshop(...) end,
  function(_, ...) return app.Workshop.Drawer(...) end,
  function(_, key) return app[key] end,
  function(_, key, value) shop.Numbers[key] = value end,
  function(_, key) return shop.Prices[key] end,
  function(_, ...) return shop.Numbers:Contains(...) end,
  function(_, ...) return node:Get(...) end,
  function(_, ...) return node.Transform:SetParent(...) end,
  function(_, ...) return gone:Clone(...) end,
  function(_, ...) return bridge.is(...) end,
  function(_, ...) return bridge.text(...) end,
  function(_, ...) return bridge.integer(...) end,
  function(_, ...) return pb.load(...) end,
  function(_, ...) return pb.encode("Side", ...) end,
  function(_, ...) return pb.decode("Side", ...) end,
  function(_, ...) return pb.encode(...) end,
  function(name, ...) return getmetatable(shop) or debug.getmetatable(shop).__index(...) end,
  function(name, ...) return debug.getmetatable(shop).__len and #shop end,
}

local function size()
  collectgarbage()
  collectgarbage()
  local count = 0
  for _ in next, debug.getregistry() do count = count + 1 end
  return count
end

local function run(times)
  for i = 1, times do
    local way = ways[i % 3 == 0 and math.random(#ways) or math.random(3)]
    local arguments = table.pack(any(), any(), any(), any())
    pcall(way, members[math.random(#members)], table.unpack(arguments, 1, math.random(0, 4)))
    if i % 1000 == 0 then
      shop = app.Workshop()
      app.Tidy.Up()
    end
  end
  shop = app.Workshop()
  app.Tidy.Up()
  return size()
end

local before = run(20000)
local after = run(100000)
check("the registry has not grown by more than new members", after - before < 200, true)
check("calls still work", shop:Add(1, 2), 3.0)
