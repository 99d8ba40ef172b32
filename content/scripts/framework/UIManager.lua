-- Screens that lie over each other. Each is a template UI/Screens/<Name> and a script of the same name.
local Clock = require "Clock"
local Loader = require "Loader"
local Sound = require "Sound"

local UIManager = {}
local open = {}
local DOUBLE_CLICK, SAME_PLACE = 0.5, 20
-- The last press: when, where, and on which screen.
local last = { time = -1 }

function UIManager.Layer(name) return app.Scene.Find("UIRoot/" .. name).Transform end

-- A window on its way, which the player may still take back.
local function IsComing(screen) return not screen.node and screen.grows and not screen.mustBeSeen end

-- Whoever opens it a second time gets the same one. The last wish counts: a window on its way makes room for the next.
function UIManager.Open(name, arguments, done)
    local known = UIManager.Find(name)
    if known then
        if not done then return known end
        if known.node then done(known) else table.insert(known.opened, done) end
        return known
    end
    local kind, before = require(name), UIManager.Top()
    if kind.grows and not kind.isNotice and before and IsComing(before) then UIManager.Close(before.name) end
    local screen = setmetatable({ name = name, arguments = arguments or {}, opened = { done } }, { __index = kind })
    open[#open + 1] = screen
    if kind.grows then Sound.Play("ui_open") end -- whoever pressed hears that it comes, also when that takes a second
    Loader.Instance("UI/Screens/" .. name, screen.arguments.parent or UIManager.Layer(screen.layer), function(transform)
        if screen.isClosed then
            transform.Node.Active = false -- nothing in it begins
            return transform.Node:Destroy()
        end
        Loader.Fill(transform)
        screen.node, screen.marked = transform.Node, transform.Node:Get(app.UIGoTable):GetLuaGoTable()
        screen:Appear()
        screen:OnOpen()
        if screen.marked.text_Coins then screen:CountCoins() end
        for _, call in ipairs(screen.opened) do call(screen) end
    end)
    return screen
end

function UIManager.Find(name)
    for i, screen in ipairs(open) do
        if screen.name == name then return screen, i end
    end
end

function UIManager.IsEmpty() return #open == 0 end

function UIManager.Close(name)
    local screen, at = UIManager.Find(name)
    if not screen then return end
    table.remove(open, at)
    screen.isClosed = true
    if not screen.node then return end
    screen:OnClose()
    screen:Unblur()
    if screen.resized then app.Screen.remove_Changed(screen.resized) end
    screen.node:Destroy()
end

-- Only this one stays.
function UIManager.Switch(name, arguments, done)
    local target = UIManager.Open(name, arguments, function(screen)
        for i = #open, 1, -1 do
            if open[i] ~= screen then UIManager.Close(open[i].name) end
        end
        if done then done(screen) end
    end)
    target.isNext = true
end

local function IsLeaving()
    for _, screen in ipairs(open) do
        if screen.isNext and not screen.node then return true end
    end
    return false
end

function UIManager.CloseAll() for i = #open, 1, -1 do UIManager.Close(open[i].name) end end

-- The one that has the keys. Notices go by themselves.
function UIManager.Top()
    for i = #open, 1, -1 do if not open[i].isNotice then return open[i] end end
end

-- Whether a screen has answered the back key.
function UIManager.Back()
    local top = UIManager.Top()
    if top and (top.node or IsComing(top)) then top:OnBack() end
    return top ~= nil
end

-- The second click of a double click was not meant for what the first one has opened.
function UIManager.IsMeant(screen)
    local now, at = Clock.realNow, app.Pointer.Position
    local isSecond = now - last.time < DOUBLE_CLICK and math.abs(at.x - last.x) + math.abs(at.y - last.y) < SAME_PLACE
    last.time = now
    if isSecond and screen ~= last.screen then return false end
    last.x, last.y, last.screen = at.x, at.y, screen
    return true
end

-- A pressed button reaches the method of its own name: lumobtn_Start calls OnStart. A toggle tells it whether it is on.
-- Whoever is on the way to another place has pressed enough: a second press would begin a second fight.
function UIManager.Clicked(marked, component, isOn)
    if IsLeaving() then return end
    for _, screen in ipairs(open) do
        if screen.marked == marked then
            for key, value in pairs(marked) do
                if value == component or value == component.Node then return UIManager.IsMeant(screen) and screen:Clicked(key, component, isOn) end
            end
        end
    end
end

return UIManager
