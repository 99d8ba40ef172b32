local shop = app.Workshop()

local function both(member, value, expected)
  check(member, shop[member](shop, value), expected == nil and value or expected)
end

both("Bool", true)
check("false", shop:Bool(false), false)
both("SByte", -128)
both("Byte", 255)
both("UShort", 65535)
both("Int", -2147483648)
both("Int", 3.0, 3)
both("UInt", 4294967295)
both("Long", 9007199254740993)
both("Long", math.mininteger)
both("ULong", bridge.integer("9223372036854775813"))
check("id above 2^63 as text", bridge.text(shop:ULong(bridge.integer("9223372036854775813"))), "9223372036854775813")
both("Float", 0.5)
both("Float", 3, 3.0)
check("double", app.Workshop().Add(shop, 0.1, 0.2), 0.1 + 0.2)
both("Text", "Grüße 你好")
both("Text", 12, "12")
both("Text", 1.0, "1.0")
check("no text", shop:Text(nil), nil)
both("Bytes", "\0\255a\0")
check("enum by value", shop:MoodOf(app.Mood.Merry), app.Mood.Merry)
check("enum by number", shop:MoodOf(-2), app.Mood.Grim)
check("enum by name", shop:MoodOf("Calm"), app.Mood.Calm)
check("enum value", app.Mood.Merry.value, 5)
check("enum name", app.Mood.Merry.name, "Merry")
check("nullable", shop:Maybe(4), 4)
check("null", shop:Maybe(nil), nil)
check("class", shop:Class(app.Node), app.Node)
check("struct", shop:Seconds(shop:Wait(90)), 90.0)
check("tuple", shop:Measure().Item2, 4)
check("equal structs", shop:Wait(3), shop:Wait(3))
check("struct from a text", shop:Known("idle"), shop:Known(shop:Known("idle")))
check("struct from a number", shop:Most(2), 2.0)

local function parts(member, value, names)
  local result = shop[member](shop, value)
  for name in names:gmatch("%a+") do check(member .. "." .. name, result[name], value[name]) end
end
parts("Point", { x = 1.5, y = -2.0 }, "x y")
parts("Turn", { x = 0.0, y = 0.5, z = 0.25, w = 1.0 }, "x y z w")
parts("Paint", { r = 1.0, g = 0.5, b = 0.25, a = 0.0 }, "r g b a")
parts("Paint32", { r = 255, g = 128, b = 0, a = 7 }, "r g b a")
parts("Frame", { x = 1.0, y = 2.0, width = 3.0, height = 4.0 }, "x y width height")
check("missing part", shop:Point({ x = 1 }).y, 0.0)
local ray = shop:Beam({ origin = { x = 1 }, direction = { y = 2 } })
check("ray origin", ray.origin.x, 1.0)
check("ray direction is a unit", ray.direction.y, 1.0)

check("object integer", shop:KindOf(1), "Int64")
check("object float", shop:KindOf(1.0), "Double")
check("object text", shop:KindOf("a"), "String")
check("object table", shop:KindOf({}), "LuaTable")
check("object function", shop:KindOf(print), "LuaFunction")
check("object itself", shop:Any(shop), shop)
local own = { 1 }
check("a table stays itself", shop:Table(own), own)
check("through an object field", shop:Any(own), own)
check("a C# function comes back as it was", shop:KindOf(shop:Tripler()), "Func`2")

for _, case in ipairs {
  { "Bool", 1 }, { "Byte", 256 }, { "Byte", -1 }, { "Int", 2147483648 }, { "Int", 1.5 }, { "Int", "1" }, { "Long", 1e300 },
  { "UInt", -1 }, { "Float", "1" }, { "Text", true }, { "Text", {} }, { "Bytes", 1 }, { "MoodOf", "Angry" }, { "Point", { x = "a" } },
  { "Paint32", { r = 256 } }, { "Class", "Node" }, { "Open", shop }, { "Int", nil }, { "Sum", { 1, "x" } } } do
  checkError(case[1] .. " of " .. tostring(case[2]), function() shop[case[1]](shop, case[2]) end, "Workshop." .. case[1] .. ": argument 1 must be ")
end
