/*
 * Carries functions, tables and routines across the border as links to the original rather than as
 * copies. A Lua function becomes a delegate, a LuaFunction or a LuaRoutine, depending on the C#
 * type asked for, and a table becomes a LuaTable. LuaFunction and LuaTable rest on a reference in
 * Lua's registry, made by ReferenceTo and turned back into the value by PushReference. For all
 * four converters nil reads successfully as null, and a value of an unsuitable kind fails.
 */
using System.Collections;
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>A C# delegate is a function to scripts, a script function a delegate to C#; the way back gives the original.</summary>
internal sealed class DelegateConverter<T> : Converter<T?> where T : Delegate
{
    public override string Name => "a function";
    public override int Kinds { get; } = Bits(LuaType.Function, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Function => Closeness.Base, // a form that takes any function is closer
        LuaType.Nil => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T? value)
    {
        value = null;
        var type = Lua.Type(state, index);
        if (type != LuaType.Function) return type == LuaType.Nil;
        // A function that began as a C# delegate gives that delegate back, if it is a T.
        // Otherwise, also for a delegate of another type, the function is anchored and wrapped as
        // a T.
        value = lua.DelegateAt(state, index) as T ?? (T)lua.AnchorAt(state, index).As(typeof(T));
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, T? value) => lua.PushDelegate(state, value);
}

internal sealed class FunctionConverter : Converter<LuaFunction?>
{
    public override string Name => "a function";
    public override int Kinds { get; } = Bits(LuaType.Function, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Function => Closeness.Same,
        LuaType.Nil => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out LuaFunction? value)
    {
        var type = Lua.Type(state, index);
        // The kind is checked before a reference is made, so a failed read leaves nothing behind
        // in the registry.
        value = type == LuaType.Function ? new LuaFunction(lua, ReferenceTo(state, index)) : null;
        return value != null || type == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, LuaFunction? value) => PushReference(lua, state, value);

    /// <summary>
    /// The registry entry keeps the value from being collected while C# holds only its number.
    /// </summary>
    internal static int ReferenceTo(nint state, int index)
    {
        // Reference takes the top value off the stack, so it is given a copy and the caller's
        // value stays at index.
        Lua.Copy(state, index);
        return Lua.Reference(state, Lua.Registry);
    }

    internal static void PushReference(LuaRuntime lua, nint state, LuaReference? value)
    {
        if (value == null) Lua.PushNil(state);
        else if (value.Runtime != lua) throw new ArgumentException("The value belongs to another script runtime");
        else value.PushSelf(state);
    }
}

internal sealed class TableConverter : Converter<LuaTable?>
{
    public override string Name => "a table";
    public override int Kinds { get; } = Bits(LuaType.Table, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Table => Closeness.Same,
        LuaType.Nil => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out LuaTable? value)
    {
        var type = Lua.Type(state, index);
        // C# gets hold of the script's own table here, whereas ListConverter and
        // DictionaryConverter copy the contents.
        value = type == LuaType.Table ? new LuaTable(lua, FunctionConverter.ReferenceTo(state, index)) : null;
        return value != null || type == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, LuaTable? value) => FunctionConverter.PushReference(lua, state, value);
}

/// <summary>A routine can be written as a function: what it yields is the wait.</summary>
internal sealed class RoutineConverter : Converter<IEnumerator?>
{
    public override string Name => "a function that yields";
    public override int Kinds { get; } = Bits(LuaType.Function, LuaType.Object, LuaType.Nil);

    /// <summary>
    /// A function is rated 16 here, so an overload that takes a LuaFunction (0) or a delegate (1)
    /// is chosen before one that takes a routine.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Nil => Closeness.Converted,
        LuaType.Function => Closeness.Converted,
        LuaType.Object when lua.ObjectAt(state, index) is IEnumerator => Closeness.Same,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out IEnumerator? value)
    {
        var type = Lua.Type(state, index);
        // Any function is accepted, with no check here that it yields. An object that is no
        // IEnumerator gives null and fails below.
        value = type == LuaType.Function ? new LuaRoutine(lua, state, index) : lua.ObjectAt(state, index) as IEnumerator;
        return value != null || type == LuaType.Nil;
    }

    /// <summary>
    /// PushAny goes by the object's own class, which is never the interface itself, so the call
    /// does not come back here.
    /// </summary>
    public override void Push(LuaRuntime lua, nint state, IEnumerator? value) => AnyConverter.PushAny(lua, state, value);
}
