/*
 * Builds the metatable that the decoder sets on its tables, and pushes single default values, also
 * for map entries with a missing part. A read of an absent field falls through to the defaults
 * table and from there to a function that knows the names of the lists. Singular messages are in
 * neither and read as nil.
 */
using System.Globalization;
using Scripting.Native;
using Kind = Google.Protobuf.Reflection.FieldDescriptorProto.Type;

namespace Scripting.Proto;

/// <summary>Absent fields of a decoded message read as their default, repeated ones as a new empty table.</summary>
internal static class ProtoDefaults
{
    /// <summary>
    /// Each read of an absent list makes another table and stores none, so two reads don't share
    /// one.
    /// </summary>
    private const string Maker = """
        local defaults, lists = ...
        setmetatable(defaults, { __index = function(_, key) if lists[key] then return {} end end })
        return { __index = defaults }
        """;

    public static LuaTable Make(LuaRuntime lua, ProtoMessage message)
    {
        using var defaults = lua.NewTable();
        using var lists = lua.NewTable();
        var state = lua.State;
        var top = lua.Begin();
        try
        {
            defaults.PushSelf(state);
            foreach (var field in message.Fields)
            {
                if (field.IsRepeated) lists.Set(field.Name, true);
                else if (field.Message == null)
                {
                    Lua.Push(state, field.Name);
                    Push(lua, state, field);
                    // The defaults table was pushed first and so lies just above the old top.
                    Lua.Set(state, top + 1);
                }
            }
        }
        finally
        {
            lua.End(top);
        }
        using var maker = (LuaFunction)lua.Run($"return function(...) {Maker} end", "=pb")[0]!;
        return (LuaTable)maker.Call(defaults, lists)[0]!;
    }

    public static void Push(LuaRuntime lua, nint state, ProtoField field)
    {
        var text = field.DefaultText;
        switch (field.Kind)
        {
            case Kind.TypeBool: Lua.PushBoolean(state, text == "true" ? 1 : 0); break;
            case Kind.TypeString or Kind.TypeBytes: Lua.Push(state, text); break;
            // A default text that isn't among the enum's names falls back to its first value.
            case Kind.TypeEnum: Lua.Push(state, (long)(field.Enum!.Numbers.TryGetValue(text, out var number) ? number : field.Enum.First)); break;
            case Kind.TypeDouble or Kind.TypeFloat: Lua.Push(state, ToDouble(text)); break;
            // Wrapped to a signed long like the decoder's values: 18446744073709551615 becomes -1.
            case Kind.TypeUint64 or Kind.TypeFixed64: Lua.Push(state, text == "" ? 0 : (long)ulong.Parse(text, CultureInfo.InvariantCulture)); break;
            default: Lua.Push(state, text == "" ? 0 : long.Parse(text, CultureInfo.InvariantCulture)); break;
        }
    }

    private static double ToDouble(string text) => text switch
    {
        "" => 0,
        "inf" => double.PositiveInfinity,
        "-inf" => double.NegativeInfinity,
        "nan" => double.NaN,
        _ => double.Parse(text, CultureInfo.InvariantCulture),
    };
}
