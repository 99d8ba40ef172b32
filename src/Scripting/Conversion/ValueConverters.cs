/*
 * Converts enums, nullable values and other structs. Enums and structs travel to Lua as objects,
 * but reading also accepts a number or text where the type allows it. Their Fit makes a whole
 * trial read, so a value is rated as fitting only if TryRead takes it. NullableConverter adds nil
 * to the converter of the inner type and leaves everything else to it.
 */
using System.Collections.Concurrent;
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>One object for each value, so that scripts can compare them.</summary>
internal sealed class EnumConverter<T> : Converter<T> where T : struct, Enum
{
    /// <summary>
    /// GetOrAdd hands out the one box stored for a value, even when two threads ask at once, so
    /// pushing the same value again pushes the same object.
    /// </summary>
    private static readonly ConcurrentDictionary<T, object> Boxes = new();
    /// <summary>
    /// The converter of the underlying type decides which numbers are accepted, so an enum based on
    /// byte follows the rules for byte.
    /// </summary>
    private static readonly Converter Number = Of(Enum.GetUnderlyingType(typeof(T)));

    public override string Name => $"a {TypeNames.Of(typeof(T))}";
    public override int Kinds { get; } = Bits(LuaType.Object, LuaType.Number, LuaType.Text);

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        !TryRead(lua, state, index, out _) ? Closeness.None
        : Lua.Type(state, index) == LuaType.Object ? Closeness.Same : Closeness.Converted;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T value)
    {
        value = default;
        switch (Lua.Type(state, index))
        {
            case LuaType.Object when lua.ObjectAt(state, index) is T same:
                value = same;
                return true;
            case LuaType.Number when Number.TryReadObject(lua, state, index, out var number):
                // The number need not belong to a declared member, so combined flags come through
                // as well.
                value = (T)Enum.ToObject(typeof(T), number!);
                return true;
            case LuaType.Text:
                var name = Lua.Text(state, index);
                // IsDefined admits only the exact name of a member, case included. TryParse alone
                // would also take "1" or "A, B".
                return Enum.IsDefined(typeof(T), name) && Enum.TryParse(name, out value);
            default:
                return false;
        }
    }

    public override void Push(LuaRuntime lua, nint state, T value) =>
        lua.PushObject(state, Boxes.GetOrAdd(value, static v => v));
}

internal sealed class NullableConverter<T> : Converter<T?> where T : struct
{
    public override string Name => $"{Converter<T>.Instance.Name} or nil";
    public override int Kinds { get; } = Converter<T>.Instance.Kinds | Bits(LuaType.Nil);

    /// <summary>
    /// Nil rates Converted rather than Same. Any other value gets the rating of the inner
    /// converter.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) =>
        Lua.Type(state, index) == LuaType.Nil ? Closeness.Converted : Converter<T>.Instance.Fit(lua, state, index);

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T? value)
    {
        value = null;
        if (Lua.Type(state, index) == LuaType.Nil) return true;
        var fits = Converter<T>.Instance.TryRead(lua, state, index, out var inner);
        // After a failed read the value is the inner default, not null, so callers must go by the
        // returned flag.
        value = inner;
        return fits;
    }

    public override void Push(LuaRuntime lua, nint state, T? value)
    {
        if (value is { } inner) Converter<T>.Instance.Push(lua, state, inner);
        else Lua.PushNil(state);
    }
}

/// <summary>Other structs: an object that holds a copy, or a text or number where the struct itself converts from one.</summary>
internal sealed class StructConverter<T> : Converter<T> where T : struct
{
    /// <summary>
    /// The struct's own implicit operators from string, int and float, looked up once for each T.
    /// Null means there is none, and Kinds then leaves out the matching Lua type.
    /// </summary>
    private static readonly Func<string, T>? FromText = Conversion<string>();
    private static readonly Func<int, T>? FromWhole = Conversion<int>();
    private static readonly Func<float, T>? FromNumber = Conversion<float>();

    public override string Name => $"a {TypeNames.Of(typeof(T))}";
    public override int Kinds { get; } = Bits(LuaType.Object)
        | (FromText is null ? 0 : Bits(LuaType.Text)) | (FromWhole is null && FromNumber is null ? 0 : Bits(LuaType.Number));

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        !TryRead(lua, state, index, out _) ? Closeness.None
        : Lua.Type(state, index) == LuaType.Object ? Closeness.Same : Closeness.Converted;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T value)
    {
        value = default;
        switch (Lua.Type(state, index))
        {
            case LuaType.Object when lua.ObjectAt(state, index) is T same:
                value = same;
                return true;
            case LuaType.Text when FromText is not null:
                // The struct's operator runs here, and also during Fit, which calls this method.
                // Whatever it throws leaves both.
                value = FromText(Lua.Text(state, index));
                return true;
            // Whole numbers are tried before floats. With both operators, 3 goes to FromWhole, and
            // a number that the int converter refuses goes on to the next case.
            case LuaType.Number when FromWhole is not null && Converter<int>.Instance.TryRead(lua, state, index, out var whole):
                value = FromWhole(whole);
                return true;
            case LuaType.Number when FromNumber is not null:
                value = FromNumber((float)Lua.Number(state, index));
                return true;
            default:
                return false;
        }
    }

    public override void Push(LuaRuntime lua, nint state, T value) => lua.PushObject(state, value);

    /// <summary>
    /// GetMethod may settle for an operator with a wider parameter: asked for int, it can return
    /// one that takes float. The check for the exact type turns that into null, so FromWhole is not
    /// bound to the float operator.
    /// </summary>
    private static Func<TSource, T>? Conversion<TSource>() =>
        typeof(T).GetMethod("op_Implicit", [typeof(TSource)]) is { } method && method.GetParameters()[0].ParameterType == typeof(TSource)
            ? method.CreateDelegate<Func<TSource, T>>() : null;
}
