using System.Runtime.CompilerServices;
using System.Text;
using Scripting.Proto;

namespace Scripting.Tests;

/// <summary>The runtime as the game's own code uses it.</summary>
public class RuntimeTests
{
    [Fact]
    public void Tables_are_read_and_written_from_the_program()
    {
        using var lua = ScriptTests.NewRuntime();
        var table = (LuaTable)lua.Run("""
            local base = { Inherited = 5 }
            return setmetatable({ [3] = "c", [1] = "a", [-1] = "z", Depth = { Name = "deep" }, Flag = true }, { __index = base })
            """, "table")[0]!;

        Assert.Equal("deep", table.GetPath<string>("Depth.Name"));
        Assert.Null(table.GetPath<string>("Depth.Missing.Name"));
        Assert.Equal(5, table.Get<int>("Inherited"));
        Assert.False(table.Has("Inherited"));
        Assert.Equal([(-1, "z"), (1, "a"), (3, "c")], table.Items<string>());
        Assert.Equal(["Depth", "Flag"], table.Pairs<object>().Select(p => p.Key).Order());
        table.Set("Place", new Vector3(1, 2, 3));
        Assert.Equal(new Vector3(1, 2, 3), table.Get<Vector3>("Place"));
        Assert.Contains("'Flag'", Assert.Throws<LuaException>(() => table.Get<int>("Flag")).Message);
        Assert.Equal(0, table.Get<int>("Missing"));
    }

    [Fact]
    public void Modules_come_from_the_program_then_from_loaders()
    {
        using var lua = ScriptTests.NewRuntime();
        using var own = lua.NewTable();
        own.Set("name", "own");
        lua.AddModule("own", own);
        lua.AddLoader((ref string module) => null);
        lua.AddLoader((ref string module) =>
        {
            module = module.Replace('.', '/') + ".lua";
            return module == "missing.lua" ? null : Encoding.UTF8.GetBytes("\uFEFFlocal name, path = ...; if name == 'broken' then error('no') end return path");
        });

        Assert.Equal("own", lua.Run("return require('own').name", "chunk")[0]);
        Assert.Equal("ui/town.lua", lua.Run("return require 'ui.town'", "chunk")[0]);
        Assert.Equal("broken.lua:1: no", Assert.Throws<LuaException>(() => lua.Run("require 'broken'", "chunk")).Message);
        Assert.Contains("no loader has 'missing'", Assert.Throws<LuaException>(() => lua.Run("require 'missing'", "chunk")).Message);
    }

    [Fact]
    public void A_failed_script_tells_where_and_why()
    {
        using var lua = ScriptTests.NewRuntime();
        Assert.Contains("town.lua:2:", Assert.Throws<LuaException>(() => lua.Run("\nx = = 1", "town.lua")).Message);

        var error = Assert.Throws<LuaException>(() => lua.Run("local function open()\n app.Workshop():Fail('no wood') end\nopen()", "town.lua"));
        Assert.Equal("town.lua:2: Workshop.Fail: no wood", error.Message);
        Assert.Contains("town.lua:3", error.StackTrace[..error.StackTrace.IndexOf(nameof(LuaRuntime))]);
        Assert.IsType<InvalidOperationException>(error.InnerException);
    }

    [Fact]
    public void Quoted_text_arrives_unchanged()
    {
        using var lua = ScriptTests.NewRuntime();
        const string text = "a\"b\\c\n\r\t\0001 ]] 你好 \u007F";
        Assert.Equal(text, lua.Run($"return {LuaRuntime.Quote(text)}", "chunk")[0]);
    }

    [Fact]
    public void After_the_end_delegates_do_nothing()
    {
        var lua = ScriptTests.NewRuntime();
        var add = lua.Run("return { f = function(a, b) return a + b end }", "chunk")[0] is LuaTable table ? table.Get<Func<int, int, int>>("f")! : null!;
        Assert.Equal(5, add(2, 3));
        lua.Run("setmetatable({}, { __gc = function() app.Workshop():Add(1, 2) end })", "chunk"); // runs while Lua closes
        lua.Globals.Set<Action>("close", lua.Dispose);
        lua.Run("close()", "chunk"); // from inside: ends when the script has returned
        lua.Dispose();
        Assert.Equal(0, add(2, 3));
        Assert.Throws<ObjectDisposedException>(() => lua.Run("return 1", "chunk"));
    }

    [Fact]
    public void An_error_in_a_finaliser_is_a_warning()
    {
        using var lua = ScriptTests.NewRuntime();
        var lines = new List<string>();
        Action<MessageKind, string, EngineObject?> listen = (kind, text, _) => lines.Add($"{kind} {text}");
        GameConsole.Written += listen;
        lua.Run("setmetatable({}, { __gc = function() error('last words') end }) collectgarbage()", "end.lua");
        GameConsole.Written -= listen;
        Assert.Contains("Warning Lua warning: error in __gc (end.lua:1: last words)", lines);
    }

    [Fact]
    public void Steady_frames_allocate_nothing()
    {
        using var lua = ScriptTests.NewRuntime();
        lua.Run("""
            local shop, sum = app.Workshop(), 0
            function Update(delta, real)
              shop.Speed = shop.Speed + delta
              shop.Shown = shop.Shown
              sum = sum + shop:Add(shop.Number, real) + shop.Place.x + #shop.Numbers
            end
            """, "frame");
        var update = lua.Globals.Get<Action<float, float>>("Update")!;
        for (var i = 0; i < 100; i++) update(0.1f, 0.2f);
        Assert.Equal(0, Allocations.Least(() =>
        {
            for (var i = 0; i < 1000; i++)
            {
                update(0.1f, 0.2f);
                lua.Tick();
            }
        }));
    }

    [Fact]
    public void Scripts_keep_objects_alive_until_Lua_has_collected_them()
    {
        using var lua = ScriptTests.NewRuntime();
        var held = Hold(lua);
        for (var i = 0; i < 10; i++) Collect();
        Assert.True(held.IsAlive);
        lua.Run("shop = nil collectgarbage()", "chunk");
        Collect();
        Assert.False(held.IsAlive);
    }

    /// <summary>A function that the node's part holds knows the part itself.</summary>
    [Fact]
    public void What_script_and_program_hold_of_each_other_goes_when_it_is_destroyed()
    {
        using var lua = ScriptTests.NewRuntime();
        var part = ListenToItself(lua);
        lua.Run("kept.Weight, kept.Metal = 9, 'bronze'", "chunk");
        Collect();
        lua.Tick();
        Assert.True(part.IsAlive);

        Destroy(part);
        for (var i = 0; i < 3; i++)
        {
            lua.Tick();
            Collect();
            lua.Run("collectgarbage()", "chunk");
        }
        Assert.False(part.IsAlive);
        Assert.Equal([9L, "bronze"], lua.Run("return kept.Weight, kept.Metal", "chunk"));
        Assert.Equal(["Tower", false, "chunk:1: Bell.Ring: 'Tower' (Bell) has been destroyed"], lua.Run("return kept.Name, pcall(kept.Ring, kept)", "chunk"));
    }

    [Fact]
    public void Dropped_tables_and_functions_leave_the_registry()
    {
        using var lua = ScriptTests.NewRuntime();
        lua.Run("size = function() local n = 0 for _, v in next, debug.getregistry() do if type(v) ~= 'number' then n = n + 1 end end return n end", "chunk");
        Drop(lua, 10);
        var before = Size();
        Drop(lua, 100_000);
        Assert.InRange(Size(), 0, before + 2);

        long Size()
        {
            Collect();
            lua.Tick();
            return (long)lua.Run("collectgarbage() return size()", "chunk")[0]!;
        }
    }

    [Fact]
    public void Random_wrong_arguments_neither_crash_nor_leak()
    {
        using var lua = ScriptTests.NewRuntime();
        ProtoModule.AddTo(lua);
        Tidy.Runtime = lua;
        Assert.Equal("", ScriptTests.RunCases(lua, "random"));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Drop(LuaRuntime lua, int count)
    {
        var make = lua.Run("return function() return {}, function() end end", "chunk")[0] as LuaFunction;
        for (var i = 0; i < count; i++) make!.Call();
        using var holder = lua.NewTable();
        for (var i = 0; i < count / 100; i++)
        {
            lua.Run("h = { f = function() end }", "chunk");
            using var h = lua.Globals.Get<LuaTable>("h")!;
            h.Get<Action>("f")!();
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Destroy(WeakReference part) => ((Bell)part.Target!).Node.DestroyNow();

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference ListenToItself(LuaRuntime lua)
    {
        var bell = new Node("Tower").Add<Bell>();
        lua.Globals.Set("kept", bell);
        lua.Run("local bell = kept bell.Rang = function() return bell end", "chunk");
        return new WeakReference(bell);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Hold(LuaRuntime lua)
    {
        var shop = new Workshop();
        lua.Globals.Set("shop", shop);
        return new WeakReference(shop);
    }

    private static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}

/// <summary>A part of a node that tells a script something.</summary>
public sealed class Bell : Component
{
    public Func<Bell>? Rang;
    public int Weight;

    public string Metal { get; set; } = "";

    public void Ring() => Rang!();
}
