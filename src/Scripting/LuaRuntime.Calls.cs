using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Scripting.Conversion;
using Scripting.Members;
using Scripting.Native;

namespace Scripting;

/// <summary>
/// The border. An error never jumps over C# frames, which would end the process: going out, every call is
/// protected; coming in, a failed function leaves its error as a value that Lua closes after the function has
/// returned, and closing it raises the error on the script's side (Bridge.lua).
/// </summary>
public sealed partial class LuaRuntime
{
    private const int SlotsForCall = 32;
    private const int MostNestedCalls = 180; // Lua itself gives up at 200, without naming the place

    private ScriptFunction[] functions = new ScriptFunction[256];
    private int functionCount;
    private int handler, failureKind, notes, describe;
    private Exception? cause;
    private string causeText = "", warning = "";
    [ThreadStatic] private static int callsIn;

    /// <summary>Whether the program works for a script that has called it.</summary>
    public static bool IsCalledByScript => callsIn > 0;

    /// <summary>Gives the height of the stack, to which <see cref="End"/> returns.</summary>
    internal int Begin()
    {
        CheckThread();
        ObjectDisposedException.ThrowIf(IsOver && depth == 0, this);
        if (depth >= MostNestedCalls) throw new LuaException("stack overflow: scripts and program call each other without end");
        Reserve(0);
        depth++;
        return Lua.Top(State);
    }

    internal void End(int top)
    {
        Lua.SetTop(State, top);
        if (--depth == 0 && IsOver) Close();
    }

    internal void PushHandler() => Lua.Get(State, Lua.Registry, handler);

    internal void Reserve(int slots)
    {
        if (Lua.CheckStack(State, slots + SlotsForCall) == 0) throw new LuaException("stack overflow");
    }

    /// <summary>The stack holds, above top: the handler, the function, its arguments. The results take the function's place.</summary>
    internal void Call(int top, int results)
    {
        var state = State;
        var status = Lua.Call(state, Lua.Top(state) - top - 2, results, top + 1);
        if (status != LuaStatus.Done) throw TakeError();
    }

    internal object?[] TakeResults(int top)
    {
        var count = Lua.Top(State) - top - 1;
        if (count == 0) return [];
        var results = new object?[count];
        for (var i = 0; i < count; i++) results[i] = AnyConverter.Read(this, State, top + 2 + i);
        return results;
    }

    /// <summary>Turns the error value on top of the stack into an exception.</summary>
    internal LuaException TakeError(string? trace = null)
    {
        var state = State;
        var error = Lua.Top(state);
        var isText = Lua.Type(state, error) == LuaType.Text;
        var text = isText ? Lua.Text(state, error) : Describe(error);
        var value = isText ? null : AnyConverter.Read(this, state, error);
        var known = cause != null && text.EndsWith(causeText, StringComparison.Ordinal) ? cause : null;
        cause = null;
        return new LuaException(text, trace ?? TakeTrace(), value, known);
    }

    /// <summary>For C# functions called by scripts: <c>return lua.Raise(state, text)</c>.</summary>
    internal int Raise(nint state, string text)
    {
        Lua.SetTop(state, 0);
        PushPlace(state);
        Lua.NewTable(state, 2, 0);
        Lua.Push(state, text);
        Lua.Set(state, -2, 1);
        Lua.Copy(state, 1);
        Lua.Set(state, -2, 2);
        return RaiseOnReturn(state);
    }

    /// <summary>A C function for scripts. The list keeps it for the runtime's life, so these are made once for each member.</summary>
    internal unsafe void PushFunction(nint state, ScriptFunction function)
    {
        Lua.Push(state, (long)NumberOf(function));
        Lua.PushFunction(state, &Enter, 1);
    }

    /// <summary>The same with an object that the function finds as its second upvalue.</summary>
    internal unsafe void PushFunction(nint state, int number, object bound)
    {
        Lua.Push(state, (long)number);
        PushObject(state, bound);
        Lua.PushFunction(state, &Enter, 2);
    }

    internal int NumberOf(ScriptFunction function)
    {
        if (functionCount == functions.Length) Array.Resize(ref functions, functionCount * 2);
        functions[functionCount] = function;
        return functionCount++;
    }

    internal static unsafe bool IsOwnFunction(nint state, int index) =>
        Lua.ToFunction(state, index) == (nint)(delegate* unmanaged[Cdecl]<nint, int>)&Enter;

    internal static unsafe LuaRuntime Of(nint state) => Unsafe.As<LuaRuntime>(GCHandle.FromIntPtr(*((nint*)state - 1)).Target!);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Enter(nint state)
    {
        var lua = Of(state);
        var outer = lua.State;
        lua.State = state;
        callsIn++;
        var number = (int)Lua.Integer(state, Lua.FirstUpvalue);
        int results;
        try
        {
            results = lua.functions[number].Call(lua, state);
        }
        catch (Exception error)
        {
            results = lua.Fail(state, number, error);
        }
        callsIn--;
        lua.State = outer;
        return results;
    }

    // Errors in finalisers arrive here, in pieces.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Warn(nint context, byte* text, int continues)
    {
        var lua = Unsafe.As<LuaRuntime>(GCHandle.FromIntPtr(context).Target!);
        var part = Marshal.PtrToStringUTF8((nint)text) ?? "";
        var isSwitch = lua.warning.Length == 0 && continues == 0 && part.StartsWith('@'); // "@on", "@off"
        if (!isSwitch) lua.warning += part;
        if (isSwitch || continues != 0) return;
        var whole = "Lua warning: " + lua.warning;
        lua.warning = "";
        try
        {
            GameConsole.Warning(whole);
        }
        catch (Exception)
        {
            // A listener of the console has failed; nothing may leave through Lua's frames.
        }
    }

    private int Fail(nint state, int number, Exception error)
    {
        cause = error;
        if (error is LuaException { IsFromScript: true } passing)
        {
            causeText = passing.Message;
            return RaiseAgain(state, passing);
        }
        var function = (uint)number < (uint)functionCount ? functions[number] : null;
        var name = function?.Name;
        var reason = error switch
        {
            NullReferenceException when ObjectAt(state, 1) is EngineObject self && EngineObject.IsNull(self) => $"'{self.Name}' ({self.GetType().Name}) has been destroyed",
            NullReferenceException or ArgumentNullException => function?.FindNil(this, state) ?? error.Message,
            _ => error.Message,
        };
        causeText = name == null ? reason : $"{name}: {reason}";
        return Raise(state, causeText);
    }

    // The first text stays: no second position, no second name.
    private int RaiseAgain(nint state, LuaException error)
    {
        Lua.SetTop(state, 0);
        Lua.NewTable(state, 2, 0);
        if (error.Value is LuaReference { IsDisposed: true }) Lua.Push(state, error.Message);
        else AnyConverter.PushAny(this, state, error.Value ?? error.Message);
        Lua.Set(state, -2, 1);
        return RaiseOnReturn(state);
    }

    // "town.lua:12: ", the innermost line of a script outside Bridge.lua.
    private static void PushPlace(nint state)
    {
        const int farthest = 12;
        for (var level = 1; level < farthest; level++)
        {
            Lua.PushPlace(state, level);
            if (Lua.Length(state, -1) > 0 && !Lua.Bytes(state, -1).StartsWith("bridge:"u8)) return;
            Lua.Pop(state);
        }
        Lua.Push(state, "");
    }

    private int RaiseOnReturn(nint state)
    {
        Lua.Get(state, Lua.Registry, failureKind);
        Lua.SetMetatable(state, -2);
        Lua.CloseOnReturn(state, -1);
        return 0;
    }

    private string TakeTrace()
    {
        var state = State;
        Lua.Get(state, Lua.Registry, notes);
        var trace = Lua.Get(state, -1, 1) == LuaType.Text ? Lua.Text(state, -1) : "";
        Lua.Pop(state);
        Lua.PushNil(state);
        Lua.Set(state, -2, 1);
        Lua.Pop(state);
        return trace;
    }

    private string Describe(int index)
    {
        var top = Lua.Top(State);
        PushHandler();
        Lua.Get(State, Lua.Registry, describe);
        Lua.Copy(State, index);
        var works = Lua.Call(State, 1, 1, 0) == LuaStatus.Done && Lua.Type(State, -1) == LuaType.Text;
        var text = works ? Lua.Text(State, -1) : "an error without a text";
        Lua.SetTop(State, top);
        return text;
    }
}
