using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Game.Script.Helpers;
using Scripting;

namespace Benchmarks.Scripting;

/// <summary>
/// Calls from scripts into C#, a thousand each. The unit is an empty callback without any bridge:
/// a method with two numbers may cost 5, a property 6, a helper that places a node 8, one of 8 overloads 10, a caught error 200.
/// </summary>
[MemoryDiagnoser]
public unsafe class ScriptCalls
{
    private const string Loop = "return function() for i = 1, 1000 do {0} end end";

    private readonly LuaRuntime lua = new(Types());
    private readonly NLua.Lua other = new();
    private Action method = null!, property = null!, overload = null!, helper = null!, error = null!, exception = null!, callback = null!;
    private NLua.LuaFunction raw = null!, otherMethod = null!, otherProperty = null!;

    [GlobalSetup]
    public void Prepare()
    {
        method = Make("target:Add(i, 2.5)");
        property = Make("local speed = target.Speed");
        overload = Make("target:Take(true)");
        helper = Make("node:SetLocalPosition(1, 2, i)");
        error = Make("pcall(target.Add, target, 1, 'x')");
        exception = Make("pcall(target.Fail, target)");
        callback = Make("target:Run(callback)");

        other["target"] = new Target();
        lua_pushcclosure(other.State.Handle, &Empty, 0);
        other.State.SetGlobal("empty");
        raw = MakeOther("empty(i, 2.5)");
        otherMethod = MakeOther("target:Add(i, 2.5)");
        otherProperty = MakeOther("local speed = target.Speed");
    }

    [Benchmark(Baseline = true)] public void EmptyCallback() => raw.Call();
    [Benchmark] public void TwoNumbers() => method();
    [Benchmark] public void TwoNumbersThroughNLua() => otherMethod.Call();
    [Benchmark] public void Property() => property();
    [Benchmark] public void PropertyThroughNLua() => otherProperty.Call();
    [Benchmark] public void OneOfEightOverloads() => overload();
    [Benchmark] public void HelperThatPlacesANode() => helper();
    [Benchmark] public void CaughtWrongArgument() => error();
    [Benchmark] public void CaughtException() => exception();
    [Benchmark] public void ThereAndBack() => callback();

    private static ScriptTypes Types()
    {
        var types = new ScriptTypes();
        types.Add(typeof(Target).Assembly);
        types.Add(typeof(Node).Assembly);
        types.AddHelpers(typeof(EngineObjectExtends));
        return types;
    }

    private Action Make(string body)
    {
        using var made = (LuaTable)lua.Run($"local target, node, callback = app.Benchmarks.Scripting.Target(), app.Node('moved'), function() end return {{ run = (function() {string.Format(Loop, body)} end)() }}", "benchmark")[0]!;
        return made.Get<Action>("run")!;
    }

    private NLua.LuaFunction MakeOther(string body) =>
        (NLua.LuaFunction)other.DoString($"local target, empty = target, empty {string.Format(Loop, body)}")[0];

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Empty(nint state) => 0;

    [DllImport("lua54")] private static extern void lua_pushcclosure(nint state, delegate* unmanaged[Cdecl]<nint, int> function, int upvalues);
}

public class Target
{
    public float Speed { get; set; } = 3;
    public double Add(double a, double b) => a + b;
    public void Fail() => throw new InvalidOperationException("failed");
    public void Run(Action action) => action();

    public void Take(int value) { }
    public void Take(float value) { }
    public void Take(string value) { }
    public void Take(Target value) { }
    public void Take(int a, int b) { }
    public void Take(Vector3 value) { }
    public void Take(Action value) { }
    public void Take(bool value) { }
}
