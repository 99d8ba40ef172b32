/*
 * Carries C# references between Lua and C#: class instances, interfaces and types. For a value on
 * the Lua stack, Fit rates how near it is to the wanted type and TryRead fetches it, while Push
 * goes the other way. InterfaceConverter looks for a plain table first and leaves the rest to the
 * class converter it derives from. Nil and null stand for each other throughout.
 */
using Scripting.Native;

namespace Scripting.Conversion;

internal class ObjectConverter<T> : Converter<T?> where T : class
{
    public override string Name => $"a {TypeNames.Of(typeof(T))}";
    public override int Kinds { get; } = Bits(LuaType.Object, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index)
    {
        if (Lua.Type(state, index) == LuaType.Nil) return Closeness.Same;
        return lua.ObjectAt(state, index) is T value ? Distance(value.GetType()) : Closeness.None;
    }

    /// <summary>A destroyed engine object is null here, as everywhere.</summary>
    public override bool TryRead(LuaRuntime lua, nint state, int index, out T? value)
    {
        // The found object is kept apart from the cast one. An object of another type gives null
        // with false, and only a real nil gives null with true.
        var found = lua.ObjectAt(state, index);
        value = found as T;
        if (value == null) return found == null && Lua.Type(state, index) == LuaType.Nil;
        if (EngineObject.IsNull(value)) value = null;
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, T? value)
    {
        if (EngineObject.IsNull(value)) Lua.PushNil(state);
        else lua.PushObject(state, value);
    }

    /// <summary>
    /// Rates a value by how many base classes lie between its type and T: T itself gives 0, a
    /// grandchild 2 * Closeness.Base, capped at Closeness.Interface. An interface is not in the
    /// base chain, so it gets that cap at once.
    /// </summary>
    private static int Distance(Type? type)
    {
        if (typeof(T).IsInterface) return Closeness.Interface;
        var steps = 0;
        for (; type != null && type != typeof(T); type = type.BaseType) steps++;
        return Math.Min(steps * Closeness.Base, Closeness.Interface);
    }
}

/// <summary>An object, or a table that takes the interface's part.</summary>
internal sealed class InterfaceConverter<T> : ObjectConverter<T> where T : class
{
    public override int Kinds => base.Kinds | Bits(LuaType.Table);

    public override int Fit(LuaRuntime lua, nint state, int index) => IsTable(lua, state, index) ? Closeness.Converted : base.Fit(lua, state, index);

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T? value)
    {
        if (!IsTable(lua, state, index)) return base.TryRead(lua, state, index, out value);
        // The anchor keeps one form for each type, so asking the same anchor again gives the same
        // object.
        value = (T)lua.AnchorAt(state, index).As(typeof(T));
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, T? value) => AnyConverter.PushAny(lua, state, value);

    /// <summary>
    /// A table that stands for a C# class is not an implementation, so it is left to the base
    /// converter.
    /// </summary>
    private static bool IsTable(LuaRuntime lua, nint state, int index) =>
        Lua.Type(state, index) == LuaType.Table && lua.ClassAt(state, index) == null;
}

internal sealed class TypeConverter : Converter<Type?>
{
    public override string Name => "a class";
    public override int Kinds { get; } = Bits(LuaType.Table, LuaType.Object, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        TryRead(lua, state, index, out _) ? Closeness.Same : Closeness.None;

    /// <summary>
    /// A class table is tried first, then an object that is itself a Type. Null counts as success
    /// only for nil, and Fit relies on that answer.
    /// </summary>
    public override bool TryRead(LuaRuntime lua, nint state, int index, out Type? value)
    {
        value = lua.ClassAt(state, index) ?? lua.ObjectAt(state, index) as Type;
        return value != null || Lua.Type(state, index) == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, Type? value)
    {
        // A type that Types knows goes out as its class table, which TryRead turns back through
        // ClassAt. Another type goes out as an ordinary object.
        if (value == null) Lua.PushNil(state);
        else if (lua.Types.Has(value)) lua.PushClass(state, value);
        else lua.PushObject(state, value);
    }
}
