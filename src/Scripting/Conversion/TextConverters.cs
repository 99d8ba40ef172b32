/*
 * Converts Lua text to strings, single characters and raw bytes, and back. The three differ in
 * what they accept besides text: strings also take numbers and nil, bytes take nil, and a
 * character takes neither. Their Fit ratings differ too, which tells overloads for the same Lua
 * text apart.
 */
using Scripting.Native;

namespace Scripting.Conversion;

internal sealed class TextConverter : Converter<string?>
{
    public override string Name => "text";
    public override int Kinds { get; } = Bits(LuaType.Text, LuaType.Number, LuaType.Nil);

    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Text => Closeness.Same,
        LuaType.Number => Closeness.Printed,
        LuaType.Nil => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out string? value)
    {
        var type = Lua.Type(state, index);
        value = type switch
        {
            LuaType.Text => Lua.Text(state, index),
            LuaType.Number => Lua.NumberText(state, index),
            _ => null,
        };
        // Null is a result only for nil. For a table or another kind it means failure.
        return value != null || type == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, string? value)
    {
        if (value == null) Lua.PushNil(state);
        else Lua.Push(state, value);
    }
}

internal sealed class CharConverter : Converter<char>
{
    public override string Name => "a single character";
    public override int Kinds { get; } = Bits(LuaType.Text);

    public override int Fit(LuaRuntime lua, nint state, int index) =>
        TryRead(lua, state, index, out _) ? Closeness.Converted : Closeness.None;

    public override bool TryRead(LuaRuntime lua, nint state, int index, out char value)
    {
        value = default;
        // Length counts bytes, and one UTF-16 unit needs at most three in UTF-8, so longer text is
        // refused before a string is made of it. Empty text passes this test and fails the next.
        if (Lua.Type(state, index) != LuaType.Text || Lua.Length(state, index) > 3) return false;
        var text = Lua.Text(state, index);
        if (text.Length != 1) return false;
        value = text[0];
        return true;
    }

    public override void Push(LuaRuntime lua, nint state, char value) => Lua.Push(state, value.ToString());
}

internal sealed class BytesConverter : Converter<byte[]?>
{
    public override string Name => "text";
    public override int Kinds { get; } = Bits(LuaType.Text, LuaType.Nil);

    /// <summary>
    /// Text rates Base here, where TextConverter rates it Same, so the two can be told apart when
    /// both a string and a byte array would do.
    /// </summary>
    public override int Fit(LuaRuntime lua, nint state, int index) => Lua.Type(state, index) switch
    {
        LuaType.Text => Closeness.Base,
        LuaType.Nil => Closeness.Converted,
        _ => Closeness.None,
    };

    public override bool TryRead(LuaRuntime lua, nint state, int index, out byte[]? value)
    {
        var type = Lua.Type(state, index);
        // ToArray makes a copy that stays valid after the value has left the Lua stack. Empty text
        // gives an empty array, not null.
        value = type == LuaType.Text ? Lua.Bytes(state, index).ToArray() : null;
        return value != null || type == LuaType.Nil;
    }

    public override void Push(LuaRuntime lua, nint state, byte[]? value)
    {
        if (value == null) Lua.PushNil(state);
        else Lua.Push(state, value.AsSpan());
    }
}
