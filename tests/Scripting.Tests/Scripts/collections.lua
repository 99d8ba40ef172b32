local shop = app.Workshop()
local numbers, prices, names = shop.Numbers, shop.Prices, shop.Names

check("length", #numbers, 3)
check("first item", numbers[0], 1)
numbers:Add(4)
numbers[0] = 10
check("changed through its handle", shop.Numbers[0] + #shop.Numbers, 14)
local sum, places = 0, 0
for place, number in pairs(numbers) do sum, places = sum + number, places + place end
check("items", sum, 19)
check("places count from 0", places, 6)

check("entry", prices.nail, 2)
check("missing entry", prices.screw, nil)
prices.screw = 3
check("new entry", prices["screw"], 3)
check("members stay reachable", prices:ContainsKey("nail"), true)
prices.nail = nil
local found = ""
for name, price in pairs(prices) do found = found .. name .. price end
check("removed entry", found, "screw3")

check("array length", #names, 2)
check("array item", names[1], "Bo")
names[1] = "Cy"
check("array item set", shop.Names[1], "Cy")
shop.Names = { "Di" }
check("array from a table", #shop.Names, 1)
check("table as array", shop:Sum({ 1, 2, 3 }), 6)
check("table as list", shop:SumList({ 1, 2, 3 }), 6)
check("list as list", shop:SumList(numbers), 19)
check("table as dictionary", shop:Total({ a = 1, b = 2 }), 3)

checkError("item out of range", function() return names[5] end, "string[] item: ")
checkError("wrong item", function() numbers:Add("x") end, "argument 1 must be a whole number")
