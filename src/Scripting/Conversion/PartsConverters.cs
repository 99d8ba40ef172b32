/*
 * Turns small structs into Lua tables with named fields and back. Keys are held as numbers from
 * LuaRuntime.KeyNumber, and Fit hands their bits to FitParts to rate a table. Reading goes field
 * by field, through TryPart for numbers and TryPoint for nested points, and an absent field keeps
 * its default. Push makes a new table each time, so a script that changes it does not change the
 * C# value.
 */
using Scripting.Native;

namespace Scripting.Conversion;

/// <summary>Small values of named numbers: a new table each, read back from any table with such fields.</summary>
internal sealed class PartsConverter<T>(string[] names, PartsConverter<T>.Join join, PartsConverter<T>.Split split) : Converter<T>
{
    /// <summary>
    /// The order of the names is the order of the parts that join receives and split fills, so the
    /// three have to agree. The buffers below hold four floats, which limits a type to four names.
    /// </summary>
    private readonly int[] keys = Array.ConvertAll(names, LuaRuntime.KeyNumber);
    private readonly int own = LuaRuntime.KeyBits(Array.ConvertAll(names, LuaRuntime.KeyNumber));

    public delegate T Join(ReadOnlySpan<float> parts);
    public delegate void Split(T value, Span<float> parts);

    public override string Name => $"a table with {string.Join(", ", names)}";
    public override int Kinds { get; } = Bits(LuaType.Table);

    public override int Fit(LuaRuntime lua, nint state, int index) => lua.FitParts(state, index, own);

    public override bool TryRead(LuaRuntime lua, nint state, int index, out T value)
    {
        value = default!;
        if (Lua.Type(state, index) != LuaType.Table) return false;
        Span<float> parts = stackalloc float[4];
        var fits = true;
        // The &= does not stop at a failure, so each part is assigned before join runs. With the
        // names x and y, the table {x = 1} gives 1 and 0 and fits, while {x = "a"} gives 0 and 0
        // and does not.
        for (var i = 0; i < keys.Length; i++) fits &= TryPart(lua, state, index, keys[i], out parts[i]);
        value = join(parts);
        return fits;
    }

    public override void Push(LuaRuntime lua, nint state, T value)
    {
        Span<float> parts = stackalloc float[4];
        split(value, parts);
        Lua.NewTable(state, 0, keys.Length);
        for (var i = 0; i < keys.Length; i++)
        {
            // Key and value lie above the table, which is therefore at -3. Set takes both off, so
            // the table is on top again for the next round and at the end.
            lua.PushKey(state, keys[i]);
            Lua.Push(state, (double)parts[i]);
            Lua.Set(state, -3);
        }
    }

    /// <summary>
    /// Reads one field as a float and leaves the stack as it was. Nil passes as 0; a value that is
    /// neither number nor nil also gives 0 but returns false.
    /// </summary>
    internal static bool TryPart(LuaRuntime lua, nint state, int index, int key, out float part)
    {
        // The key pushed next would shift a relative index, so it is made absolute first: with 5
        // values on the stack, -1 becomes 5 + -1 + 1 = 5.
        var place = index > 0 ? index : Lua.Top(state) + index + 1;
        lua.PushKey(state, key);
        var type = Lua.Get(state, place);
        part = type == LuaType.Number ? (float)Lua.Number(state, -1) : 0;
        Lua.Pop(state);
        return type is LuaType.Number or LuaType.Nil;
    }
}

internal sealed class Color32Converter : Converter<Color32>
{
    /// <summary>
    /// The same order as the constructor arguments in TryRead and the bytes in Push.
    /// </summary>
    private static readonly int[] Keys = [LuaRuntime.KeyNumber("r"), LuaRuntime.KeyNumber("g"), LuaRuntime.KeyNumber("b"), LuaRuntime.KeyNumber("a")];

    public override string Name => "a table with r, g, b, a from 0 to 255";
    public override int Kinds { get; } = Bits(LuaType.Table);

    public override int Fit(LuaRuntime lua, nint state, int index) => lua.FitParts(state, index, LuaRuntime.KeyBits(Keys));

    public override bool TryRead(LuaRuntime lua, nint state, int index, out Color32 value)
    {
        value = default;
        if (Lua.Type(state, index) != LuaType.Table) return false;
        Span<byte> parts = stackalloc byte[4];
        for (var i = 0; i < 4; i++)
        {
            // Stricter than the float version: the first bad part ends the read with the default
            // colour. NaN fails the range test as well. The cast drops the fraction, so 127.9
            // becomes 127, and an absent a reads as 0.
            if (!PartsConverter<Color>.TryPart(lua, state, index, Keys[i], out var part) || part is not (>= 0 and <= 255)) return false;
            parts[i] = (byte)part;
        }
        value = new Color32(parts[0], parts[1], parts[2], parts[3]);
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, Color32 value)
    {
        ReadOnlySpan<byte> parts = [value.R, value.G, value.B, value.A];
        Lua.NewTable(state, 0, 4);
        for (var i = 0; i < 4; i++)
        {
            lua.PushKey(state, Keys[i]);
            // Goes out as a Lua integer, where PartsConverter pushes floats.
            Lua.Push(state, (long)parts[i]);
            Lua.Set(state, -3);
        }
    }
}

internal sealed class RayConverter : Converter<Ray>
{
    private static readonly int Origin = LuaRuntime.KeyNumber("origin"), Direction = LuaRuntime.KeyNumber("direction");

    public override string Name => "a table with origin and direction";
    public override int Kinds { get; } = Bits(LuaType.Table);

    public override int Fit(LuaRuntime lua, nint state, int index) => lua.FitParts(state, index, LuaRuntime.KeyBits([Origin, Direction]));

    public override bool TryRead(LuaRuntime lua, nint state, int index, out Ray value)
    {
        value = default;
        if (Lua.Type(state, index) != LuaType.Table) return false;
        // An empty table is accepted and gives a ray whose origin and direction are both default.
        if (!TryPoint(lua, state, index, Origin, out var origin) || !TryPoint(lua, state, index, Direction, out var direction)) return false;
        value = new Ray(origin, direction);
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, Ray value)
    {
        Lua.NewTable(state, 0, 2);
        lua.PushKey(state, Origin);
        // The point's converter has to leave exactly one value on the stack, or Set would not find
        // the table at -3.
        Converter<Vector3>.Instance.Push(lua, state, value.Origin);
        Lua.Set(state, -3);
        lua.PushKey(state, Direction);
        Converter<Vector3>.Instance.Push(lua, state, value.Direction);
        Lua.Set(state, -3);
    }

    /// <summary>
    /// Reads a nested point, where nil leaves it at default and still fits. The field is handed on
    /// at index -1, so the point's converter has to cope with a relative index. The pop follows in
    /// either case and keeps the stack level.
    /// </summary>
    private static bool TryPoint(LuaRuntime lua, nint state, int index, int key, out Vector3 point)
    {
        point = default;
        var place = index > 0 ? index : Lua.Top(state) + index + 1;
        lua.PushKey(state, key);
        var fits = Lua.Get(state, place) == LuaType.Nil || Converter<Vector3>.Instance.TryRead(lua, state, -1, out point);
        Lua.Pop(state);
        return fits;
    }
}
