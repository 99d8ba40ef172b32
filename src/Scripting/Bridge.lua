-- The script's half of the border. Receives functions of the program, gives back what the program calls.
-- Everything needed later is held here as a local: scripts may clear all globals.
local native, notes, modules = ...
local error, type, tostring, setmetatable, rawset, select, load, loadfile, pcall =
  error, type, tostring, setmetatable, rawset, select, load, loadfile, pcall
local traceback, concat = debug.traceback, table.concat
local member, setter, static, staticSetter, find = native.member, native.setter, native.static, native.staticSetter, native.find

-- A failed C# function returns with such a value left to close. Closing it raises the error, on this side.
local failureKind = {
  __close = function(failure)
    local problem, place = failure[1], failure[2]
    error(place and place .. problem or problem, 0)
  end
}

-- Instances: methods and accessors are asked for once for each class, then found here.
local function newInstanceKind(number, name, item, setItem, length, isList, isListed, isValue)
  local methods, getters, setters = {}, {}, {}
  local kind = { __name = name, __metatable = false, __gc = native.release, __tostring = native.describe }

  function kind.__index(object, key)
    local found = methods[key]
    if found then return found end
    found = getters[key]
    if found then return found(object) end
    if item and type(key) ~= "string" then return item(object, key) end
    local value, isMethod = member(number, key)
    if isMethod then
      methods[key] = value
      return value
    elseif value then
      getters[key] = value
      return value(object)
    end
    return item(object, key)
  end

  function kind.__newindex(object, key, value)
    local set = setters[key]
    if not set then
      if setItem and type(key) ~= "string" then return setItem(object, key, value) end
      set = setter(number, key)
      if not set then return setItem(object, key, value) end
      setters[key] = set
    end
    set(object, value)
  end

  if length then kind.__len = function(object) return length(object) end end
  if isValue then kind.__eq = native.same end
  if isList then
    function kind.__pairs(object)
      local index = -1
      return function()
        index = index + 1
        if index < length(object) then return index, item(object, index) end
      end
    end
  elseif isListed then
    function kind.__pairs(object)
      local entries, count = native.entries(object)
      local index = -1
      return function()
        index = index + 2
        if index < count then return entries[index], entries[index + 1] end
      end
    end
  end
  return kind
end

-- Classes: an empty table in front of the members, so that every assignment is noticed.
local function newClass(number, name, construct)
  local members, getters, setters = {}, {}, {}
  setmetatable(members, { __index = function(_, key)
    local get = getters[key]
    if get then return get() end
    local value, isFixed = static(number, key)
    if isFixed then
      members[key] = value
      return value
    end
    getters[key] = value
    return value()
  end })
  return setmetatable({}, {
    __index = members,
    __newindex = function(_, key, value)
      local set = setters[key]
      if not set then
        set = staticSetter(number, key)
        setters[key] = set
      end
      set(value)
    end,
    __call = construct,
    __tostring = function() return name end,
    __name = name,
    __metatable = false
  })
end

local function newSpace(path)
  return setmetatable({}, {
    __index = function(space, key)
      local found = find(path, key) or newSpace(path .. key .. ".")
      rawset(space, key, found)
      return found
    end,
    __newindex = function(_, key) error("classes cannot be added: " .. path .. tostring(key), 2) end,
    __metatable = false
  })
end

app = newSpace("")
bridge = { is = native.is, text = native.text, integer = native.integer }

function print(...)
  local parts = { ... }
  for i = 1, select("#", ...) do parts[i] = tostring(parts[i]) end
  native.print(concat(parts, "\t"))
end

-- The library's own message has no place in the script.
local yield, isYieldable, running = coroutine.yield, coroutine.isyieldable, coroutine.running
function coroutine.yield(...)
  if isYieldable() then return yield(...) end
  local _, isMain = running()
  error("attempt to yield " .. (isMain and "outside a coroutine" or "through a call of the program"), 2)
end

-- Only texts are run: a damaged binary chunk could take the program down.
local function loadText(chunk, name, _, ...) return load(chunk, name, "t", ...) end
local function loadTextFile(file, _, ...) return loadfile(file, "t", ...) end
_G.load, _G.loadfile = loadText, loadTextFile
function dofile(file)
  local chunk, problem = loadTextFile(file)
  if not chunk then error(problem, 0) end
  return chunk()
end

package.cpath, package.path, package.loadlib = "", "", nil
package.searchers = {
  function(name)
    local module = modules[name]
    if module == nil then return "no module '" .. name .. "' of the program" end
    return function() return module end
  end,
  function(name)
    local text, path = native.load(name)
    if not text then return "no loader has '" .. name .. "'" end
    local chunk, problem = load(text, "@" .. path, "t")
    if not chunk then error(problem, 0) end
    return chunk, path
  end,
  package.searchers[2]
}

return newInstanceKind, newClass,
  function(problem)
    notes[1] = traceback("", 2):gsub("\n\t%[C%]: in function 'error'\n\tbridge:[^\n]*", "")
    return problem
  end,
  failureKind,
  function(problem)
    local works, text = pcall(tostring, problem)
    return works and text or "an error without a text"
  end,
  function(table, key) return table[key] end,
  function(table, key, value) table[key] = value end
