local pb = require "pb"
local fight = {
  round = 0, seed = -1, name = "Ibbet", state = "\0\255", heroes = { 1, 2, 300 }, packed = { 4, 500 }, side = { hp = 0, next = { hp = 9 } },
  sides = { { hp = 1 }, { hp = 2 } }, speed = 2.5, time = 0.1, id = bridge.integer("9223372036854775813"), delta = -3, hash = 4294967295,
  won = true, kind = "Sword", prices = { nail = 2 }, stars = { 7, 8 }, last = { hp = 3 }
}
check("same bytes as the class", pb.encode("duel.Fight", fight), expected)

local function same(path, got, wanted)
  if type(wanted) ~= "table" then return check(path, got, wanted) end
  for key, value in pairs(wanted) do same(path .. "." .. key, got[key], value) end
  for key in pairs(got) do check(path .. "." .. key .. " was sent", wanted[key] ~= nil, true) end
end
fight.kind = 3
same("read back", pb.decode("Fight", expected), fight)

local function hex(text) return (text:gsub(".", function(c) return string.format("%02X", c:byte()) end)) end
check("one required number", hex(pb.encode("Fight", { round = 0 })), "0800")
check("unpacked list", hex(pb.encode("Fight", { round = 0, heroes = { 1, 2, 300 } })), "0800" .. "2801" .. "2802" .. "28AC02")
check("negative number", #pb.encode("Fight", { round = -1 }), 11)
check("newer schemas pack", hex(pb.encode("Other", { list = { 1, 2 } })), "0A020102")

local small = pb.decode("Fight", "\8\7" .. "\x2A\2\1\2" .. "\xC2\2\1x")
check("packed where it need not be", small.heroes[2], 2)
check("unknown field skipped", small.round, 7)
check("default text", small.name, "nobody")
check("default number", small.speed, 1.5)
check("default enum", small.kind, 0)
check("absent list", #small.sides, 0)
check("absent message", small.side, nil)
check("absent fields are not listed", rawget(small, "name"), nil)
check("a read message can be written", hex(pb.encode("Fight", small)), "08072801" .. "2802")

checkError("missing required field", function() pb.encode("Fight", {}) end, "Fight.round: a required field is missing")
checkError("unknown key", function() pb.encode("Fight", { round = 1, rond = 2 }) end, "Fight has no field 'rond'")
checkError("wrong kind", function() pb.encode("Fight", { round = "x" }) end, "Fight.round must be a whole number")
checkError("wrong kind below", function() pb.encode("Fight", { round = 1, sides = { { hp = {} } } }) end, "Side.hp must be a whole number")
checkError("unknown message", function() pb.encode("Fihgt", {}) end, "there is no message 'Fihgt'")
checkError("cut off", function() pb.decode("Fight", "\8") end, "cut off")
checkError("length beyond the end", function() pb.decode("Fight", "\x1A\xFF\xFF\3x") end, "a length beyond the end")
local deep = "\8\1"
for _ = 1, 200 do
  local length = #deep
  deep = "\8\1\x12" .. (length < 128 and string.char(length) or string.char(length % 128 + 128, length // 128)) .. deep
end
checkError("too deep", function() pb.decode("Side", deep) end, "more than 100 levels")

checkError("bad schema", function() pb.load { good = "message Good { }", bad = "message Bad {\n  required int32 = 1;\n}" } end, "schema 'bad', line 2: ")
checkError("nothing of it is loaded", function() pb.encode("Good", {}) end, "there is no message 'Good'")
pb.load { fight = "package other; message Side { optional int32 size = 1; }" }
checkError("two of one name", function() pb.encode("Side", {}) end, "several messages are called 'Side'")
