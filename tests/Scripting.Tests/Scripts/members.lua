local shop = app.Workshop(5)

check("constructor with an argument", shop.Number, 5)
check("full name", app.Scripting.Tests.Workshop, app.Workshop)
check("nested class", app.Workshop.Drawer().Depth, 4)
check("constant", app.Workshop.Limit, 12)
check("static property keeps its identity", app.Workshop.Instance, app.Workshop.Instance)

shop.Number = 9
shop.Title = "toys"
shop.Speed = 2
check("field", shop.Number, 9)
check("property", shop.Title, "toys")
check("whole number into a float", shop.Speed, 2.0)
app.Workshop.Count = 3
check("static field", app.Workshop.Count, 3)

local word, quotient, rest = shop:Divide(17, 5)
check("result before out parameters", word, "done")
check("first out parameter", quotient, 3)
check("second out parameter", rest, 2)
check("ref parameter", shop:Double(4), 8)
check("type arguments come first", shop:Make(app.Workshop.Drawer, 3), "Drawer 3")
check("helper method", shop:Describe("number"), "number 9")
check("inherited member", app.Node("Lamp").Name, "Lamp")
check("text form", tostring(app.Workshop), "Workshop")

check("is", bridge.is(shop, app.Workshop), true)
check("is not", bridge.is(shop, app.Node), false)

local node = app.Node("Lamp")
shop.Shown = node
check("engine object", shop.Shown, node)
node:DestroyNow()
check("a destroyed object reads as nil", shop.Shown, nil)
check("a destroyed object is null as argument", shop:IsShown(node), false)
check("helpers do nothing on a destroyed object", node:Label(), "gone")
check("its name can still be read", node.Name, "Lamp")

checkError("missing member", function() return shop.Colour end, "Workshop has no member 'Colour'")
checkError("missing method", function() shop:Paintt() end, "Workshop has no member 'Paintt'")
checkError("missing static member", function() return app.Workshop.Colour end, "Workshop has no member 'Colour'")
checkError("missing class", function() return app.Workshoop end, "app.Workshoop: there is no such class")
checkError("read-only field", function() shop.Fixed = 1 end, "Workshop.Fixed cannot be written")
checkError("method as field", function() shop.Add = 1 end, "Workshop.Add cannot be written")
checkError("static member on an object", function() return shop.Instance end, "belongs to the class")
checkError("foreign classes are closed", function() return shop:Secret().Length end, "closed to scripts")
checkError("no way into the runtime", function() return shop:GetType().Assembly end, "Workshop has no member 'Assembly'")
checkError("abstract class", function() return app.Component() end, "Component: no form takes")
checkError("dot instead of colon", function() return shop.Add(1, 2) end, "Workshop.Add: ")
