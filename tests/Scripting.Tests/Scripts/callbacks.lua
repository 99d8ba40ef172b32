local shop = app.Workshop()

check("function as delegate", shop:Ask(function(v) return v + 1 end, 4), 5)
check("out parameter of a delegate", shop:AskTwice(function(v) return "half", v // 2 end, 9), "half/4")
check("spread arguments", shop:Spread(function(...) return select("#", ...) .. tostring((...)) end), "3a")
check("no result gives the default", shop:Ask(function() end, 4), 0)
check("delegate as function", shop:Tripler()(5), 15)
check("delegate back as delegate", shop:Ask(shop:Tripler(), 5), 15)

app.Workshop.Hook = function(v) return "n" .. v end
check("hook in a static field", app.Workshop.Hook(3), "n3")
app.Workshop.Hook = nil
check("hook taken away", app.Workshop.Hook, nil)

local rung = 0
local function count(times) rung = rung + times end
check("same function, equal delegate", (shop:add_Rang(count)), nil)
shop:Ring(2)
shop:remove_Rang(count)
shop:Ring(5)
check("unsubscribed", rung, 2)

local visitor = { Visits = 1 }
function visitor:Greet(place) return place .. self.Visits .. ":" end
check("table as interface", shop:Visit(visitor), "shop2:2")
check("its field was written", visitor.Visits, 2)
check("the table comes back", shop:Same(visitor), visitor)

check("function as routine", shop:Steps(function()
  coroutine.yield(2)
  coroutine.yield()
  coroutine.yield(4)
end), 7)

check("the interface names what a table lacks", select(2, pcall(shop.Visit, shop, { Visits = 1 })):match("IVisitor has no function 'Greet'"), "IVisitor has no function 'Greet'")

check("a yielded function is a routine", shop:Steps(function()
  coroutine.yield(function() coroutine.yield(2) end)
  coroutine.yield(4)
end), 7)

local inner = coroutine.wrap(function(a)
  local b = coroutine.yield(shop:Ask(function(v) return v * 2 end, a))
  return shop:Add(a, b)
end)
check("calls inside a coroutine", inner(3), 6)
check("and after it went on", inner(4), 7.0)

checkError("error in a callback", function() shop:Ask(function() error("oops") end, 1) end, "oops")
checkError("wrong result", function() shop:Ask(function() return "x" end, 1) end, "result 1 of a script function is text")
checkError("error in a routine", function() shop:Steps(function() coroutine.yield(1) error("stuck") end) end, "stuck")
checkError("yield through C#", coroutine.wrap(function()
  shop:Ask(function() coroutine.yield() end, 1)
end), "attempt to yield through a call of the program")
