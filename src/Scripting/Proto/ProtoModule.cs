/*
 * Offers scripts the functions load, encode and decode. AddTo makes one ProtoModule per call, and
 * its three functions share the schemas and the encoder held there. A script has to load a schema
 * before it can name a message from it; encode and decode look that name up first and then check
 * the type of their second argument.
 */
using System.Text;
using Scripting.Conversion;
using Scripting.Members;
using Scripting.Native;

namespace Scripting.Proto;

/// <summary>The "pb" module: scripts load schema texts and turn tables into messages and back.</summary>
public sealed class ProtoModule
{
    private readonly ProtoSchemas schemas = new();
    private readonly ProtoEncoder encoder = new();

    private ProtoModule() { }

    public static void AddTo(LuaRuntime runtime)
    {
        var made = new ProtoModule();
        using var module = runtime.NewTable();
        runtime.SetFunction(module, "load", new ToolFunction(made.Load));
        runtime.SetFunction(module, "encode", new ToolFunction(made.Encode));
        runtime.SetFunction(module, "decode", new ToolFunction(made.Decode));
        runtime.AddModule("pb", module);
    }

    /// <summary>
    /// Schemas come either as a C# object of name and text pairs or as a Lua table, whose strings
    /// are read as bytes and decoded as UTF-8 here.
    /// </summary>
    private int Load(LuaRuntime lua, nint state)
    {
        if (lua.ObjectAt(state, 1) is IEnumerable<KeyValuePair<string, string>> texts) schemas.Load(texts);
        else if (Converter<Dictionary<string, byte[]>>.Instance.TryRead(lua, state, 1, out var files) && files != null)
            schemas.Load(files.Select(f => KeyValuePair.Create(f.Key, Encoding.UTF8.GetString(f.Value))));
        else throw new ArgumentException($"pb.load needs schema texts by name, got {lua.KindAt(state, 1)}");
        return 0;
    }

    private int Encode(LuaRuntime lua, nint state)
    {
        var message = MessageAt(lua, state, "encode");
        if (Lua.Type(state, 2) != LuaType.Table) throw new ArgumentException($"{message.Name}: a table is needed, got {lua.KindAt(state, 2)}");
        // The encoder reuses its buffer on the next call, so the span is pushed at once.
        Lua.Push(state, encoder.Encode(lua, state, 2, message));
        return 1;
    }

    private int Decode(LuaRuntime lua, nint state)
    {
        var message = MessageAt(lua, state, "decode");
        if (Lua.Type(state, 2) != LuaType.Text) throw new ArgumentException($"{message.Name}: bytes are needed, got {lua.KindAt(state, 2)}");
        ProtoDecoder.Decode(lua, state, Lua.Bytes(state, 2), message);
        return 1;
    }

    /// <summary>
    /// Find throws for an unknown or ambiguous name, so callers never have to handle null.
    /// </summary>
    private ProtoMessage MessageAt(LuaRuntime lua, nint state, string use) => Lua.Type(state, 1) == LuaType.Text
        ? schemas.Find(Lua.Text(state, 1))
        : throw new ArgumentException($"pb.{use} needs the name of a message, got {lua.KindAt(state, 1)}");
}
