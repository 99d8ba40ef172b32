local shop = app.Workshop()
local node = app.Node("Lamp")

check("whole number", shop:Take(1), "int")
check("number", shop:Take(1.5), "float")
check("boolean", shop:Take(true), "bool")
check("text", shop:Take("a"), "text")
check("node", shop:Take(node), "node")
check("nil", shop:Take(nil), "node")

check("a table with x, y", shop:Size({ x = 1, y = 2 }), "2")
check("a table with x, y, z", shop:Size({ x = 1, y = 2, z = 3 }), "3")
check("a table with width and height", shop:Size({ x = 1, y = 2, width = 3, height = 4 }), "4")

check("optional parameters", shop:Greet("Bo"), "Hello Bo")
check("one given", shop:Greet("Bo", "Hi"), "Hi Bo")
check("one left out", shop:Greet("Bo", nil, 2), "Hello BoHello Bo")
check("spread", shop:Join("-", 1, "b", true), "1-b-True")
check("nothing to spread", shop:Join("-"), "")

checkError("no form", function() shop:Take({}) end, "Workshop.Take: no form takes (a table); there is Take(int), Take(float), Take(bool), Take(string), Take(Node)")
checkError("too many arguments", function() shop:Take(1, 2) end, "Workshop.Take: no form takes (1, 2)")
checkError("too few arguments", function() shop:Add(1) end, "Workshop.Add: no form takes (1)")
