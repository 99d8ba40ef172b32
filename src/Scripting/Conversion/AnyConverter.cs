/*
 * Converts values where the C# type does not say what to expect. Read chooses by the kind of the
 * Lua value, while PushAny chooses by the run-time class of the object and passes it on to the
 * converter that Converter.Of finds. The generic form reads only objects, delegates and nil, but
 * pushes through the same PushAny.
 */
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>Where C# names no type: every value becomes what it is.</summary>
internal sealed class AnyConverter : Converter<object?>
{
    public override string Name => "a value";
    public override int Kinds { get; } = ~0;

    /// <summary>
    /// At 64 this loses to any closer form of the same argument, yet never rules an overload out.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) => Closeness.Anything;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out object? value)
    {
        value = Read(lua, state, index);
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, object? value) => PushAny(lua, state, value);

    public static object? Read(LuaRuntime lua, nint state, int index)
    {
        switch (Lua.Type(state, index))
        {
            case LuaType.Boolean: return Lua.ToBoolean(state, index) != 0;
            // The cast to object keeps a whole number from being widened to the double of the
            // other branch: 3 stays whole, 3.5 is a double.
            case LuaType.Number: return Lua.IsInteger(state, index) != 0 ? (object)Lua.Integer(state, index) : Lua.Number(state, index);
            case LuaType.Text: return Lua.Text(state, index);
            case LuaType.Table:
                // A table that stands for a class gives its Type; another one becomes a LuaTable
                // that refers to it.
                return lua.ClassAt(state, index) is { } type ? type : Converter<LuaTable>.Instance.TryRead(lua, state, index, out var table) ? table : null;
            case LuaType.Function:
                if (lua.DelegateAt(state, index) is { } known) return known;
                Converter<LuaFunction>.Instance.TryRead(lua, state, index, out var function);
                return function;
            case LuaType.Object:
                var value = lua.ObjectAt(state, index);
                return EngineObject.IsNull(value) ? null : value;
            default: return null;
        }
    }

    public static void PushAny(LuaRuntime lua, nint state, object? value)
    {
        if (EngineObject.IsNull(value)) Lua.PushNil(state);
        else if (value.GetType() == typeof(object)) lua.PushObject(state, value);
        else if (value is Type type) Converter<Type>.Instance.Push(lua, state, type);
        else Of(value.GetType()).PushObject(lua, state, value);
    }
}

/// <summary>The same for the few base classes that stand for values of many kinds.</summary>
internal sealed class AnyConverter<T> : Converter<T?> where T : class
{
    public override string Name => $"a {TypeNames.Of(typeof(T))}";
    public override int Kinds { get; } = Bits(LuaType.Object, LuaType.Function, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        TryRead(lua, state, index, out _) ? Closeness.Anything : Closeness.None;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T? value)
    {
        // An object of another class turns into null here, and since its kind is not Nil, the read
        // fails.
        value = (lua.ObjectAt(state, index) ?? lua.DelegateAt(state, index)) as T;
        return value != null || Lua.Type(state, index) == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, T? value) => AnyConverter.PushAny(lua, state, value);
}
