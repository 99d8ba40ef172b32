/*
 * Reads and writes booleans and numbers strictly by their Lua kind, so nil is not false and the
 * text "12" is not a number. Fit uses Lua's distinction between integers and floats: an integer
 * prefers whole-number parameters, a float prefers float or double. Whole-number types refuse a
 * value outside their range instead of cutting it.
 */
using Scripting.Native;

namespace Scripting.Conversion;

internal sealed class BoolConverter : Converter<bool>
{
    public override string Name => "true or false";
    public override int Kinds { get; } = Bits(LuaType.Boolean);

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        Lua.Type(state, index) == LuaType.Boolean ? Closeness.Same : Closeness.None;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out bool value)
    {
        // Lua counts nil as false and any other value as true, so the result means something only
        // if the kind checked next is Boolean.
        value = Lua.ToBoolean(state, index) != 0;
        return Lua.Type(state, index) == LuaType.Boolean;
    }

    public override void Push(LuaRuntime lua, nint state, bool value) => Lua.PushBoolean(state, value ? 1 : 0);
}

internal sealed class WholeNumberConverter<T> : Converter<T> where T : unmanaged, IBinaryInteger<T>
{
    public override string Name => typeof(T) == typeof(ulong) ? "a whole number" : $"a whole number ({TypeNames.Of(typeof(T))})";
    public override int Kinds { get; } = Bits(LuaType.Number);

    public override int Fit(LuaRuntime lua, nint state, int index)
    {
        // Reading first means that range counts for overloads too: 300 rules out byte but is Same
        // for int.
        if (!TryRead(lua, state, index, out _)) return Closeness.None;
        return Lua.IsInteger(state, index) != 0 ? Closeness.Same : Closeness.Converted;
    }

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T value)
    {
        value = default;
        if (Lua.Type(state, index) != LuaType.Number || !Lua.TryInteger(state, index, out var number)) return false;
        value = T.CreateTruncating(number);
        // Converting back shows whether anything was lost: for byte, 300 is cut to 44, which is
        // not 300, so the read fails; -1 fails for uint in the same way.
        return long.CreateTruncating(value) == number; // ulong takes all 64 bits as they are
    }

    /// <summary>
    /// A ulong above the range of long reaches the script as a negative number; reading it back
    /// restores the same bits.
    /// </summary>
    public override void Push(LuaRuntime lua, nint state, T value) => Lua.Push(state, long.CreateTruncating(value));
}

internal sealed class FloatConverter : Converter<float>
{
    public override string Name => "a number";
    public override int Kinds { get; } = Bits(LuaType.Number);

    /// <summary>
    /// Shares the rating of double, so overloads that differ only in float and double tie.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) => DoubleConverter.FitNumber(state, index);

    public override bool TryRead(LuaRuntime lua, nint state, int index, out float value)
    {
        // Rounds to the nearest float, and a number too large for one becomes infinity; neither
        // makes the read fail.
        value = (float)Lua.Number(state, index);
        return Lua.Type(state, index) == LuaType.Number;
    }

    public override void Push(LuaRuntime lua, nint state, float value) => Lua.Push(state, (double)value);
}

internal sealed class DoubleConverter : Converter<double>
{
    public override string Name => "a number";
    public override int Kinds { get; } = Bits(LuaType.Number);

    /// <summary>
    /// The reverse of the whole-number rating: 3 gives 16 here and 0 for int, while 3.5 gives 0
    /// here and does not fit int.
    /// </summary>
    public static int FitNumber(nint state, int index) => Lua.Type(state, index) != LuaType.Number ? Closeness.None
        : Lua.IsInteger(state, index) != 0 ? Closeness.Converted : Closeness.Same;

    public override int Fit(LuaRuntime lua, nint state, int index) => FitNumber(state, index);

    public override bool TryRead(LuaRuntime lua, nint state, int index, out double value)
    {
        value = Lua.Number(state, index);
        return Lua.Type(state, index) == LuaType.Number;
    }

    public override void Push(LuaRuntime lua, nint state, double value) => Lua.Push(state, value);
}
