local failures, cases = {}, 0

local function show(value)
  return math.type(value) == "float" and string.format("%.17g (float)", value) or tostring(value)
end

-- Number kinds count: 1 and 1.0 differ.
function check(name, got, expected)
  cases = cases + 1
  if got ~= expected or math.type(got) ~= math.type(expected) then
    failures[#failures + 1] = name .. ": got " .. show(got) .. ", expected " .. show(expected)
  end
end

-- The message must hold the text once and begin with the line that caused it.
function checkError(name, call, text)
  cases = cases + 1
  local works, message = pcall(call)
  if works then
    failures[#failures + 1] = name .. ": no error"
    return
  end
  local _, count = tostring(message):gsub(text:gsub("%p", "%%%0"), "")
  local _, positions = tostring(message):gsub("%.lua:%d+:", "")
  if count ~= 1 or positions ~= 1 or not tostring(message):find("^%w+%.lua:%d+: ") then
    failures[#failures + 1] = name .. ": " .. tostring(message)
  end
end

function report()
  if cases == 0 then return "no case ran" end
  return table.concat(failures, "\n")
end
