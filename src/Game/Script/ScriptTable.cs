/*
 * Wraps a Lua table for the battle: values read through Entries or Get pass Plain, which wraps
 * inner tables in the same way, so nested values never arrive as a bare LuaTable.
 */
namespace Game.Script;

/// <summary>A script's table as the battle reads it.</summary>
public sealed class ScriptTable(LuaTable table) : IScriptTable
{
    public IEnumerable<KeyValuePair<object, object>> Entries =>
        table.Items<object>().Select(item => KeyValuePair.Create((object)item.Key, Plain(item.Value)!))
            .Concat(table.Pairs<object>().Select(pair => KeyValuePair.Create((object)pair.Key, Plain(pair.Value)!)));

    public bool ContainsKey(string key) => table.Has(key);

    public object? Get(string key) => Plain(table.Get<object>(key));

    public byte[]? GetBytes(string key) => table.Get<byte[]>(key);

    /// <summary>
    /// Makes a new wrapper at each read, so two reads of one inner table give two different
    /// objects.
    /// </summary>
    private static object? Plain(object? value) => value is LuaTable inner ? new ScriptTable(inner) : value;
}
