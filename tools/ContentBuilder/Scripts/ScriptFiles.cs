using System.Text;
using Scripting;

namespace ContentBuilder.Scripts;

/// <summary>Lua modules are found by their bare name, so no two may share one.</summary>
public static class ScriptFiles
{
    private const string ScriptBundle = "LuaScriptsByte/luascriptsbyte_bundle", SchemaBundle = "PBData/pbdata_bundle";

    public static IEnumerable<Asset> All(Sources sources, Texts texts, Mistakes mistakes)
    {
        using var lua = new LuaRuntime(new ScriptTypes());
        lua.Globals.Set("source", "");
        var seen = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach ((var path, var file) in sources.Find("scripts", ".lua"))
        {
            var name = Path.GetFileName(path);
            if (!seen.TryAdd(name, path)) mistakes.Add($"scripts/{path}.lua", $"scripts/{seen[name]}.lua has the same name");
            var text = File.ReadAllBytes(file);
            lua.Globals.Set("source", Encoding.UTF8.GetString(text));
            if (lua.Run($"local f, e = load(source, '=scripts/{path}.lua') return e", "check") is [string error, ..]) mistakes.Add($"scripts/{path}.lua", error);
            yield return new Asset($"LuaScriptsByte/{name}", "text", text) { Bundle = ScriptBundle };
        }
        foreach (var language in texts.Languages.Keys)
            yield return new Asset($"LuaScriptsByte/Text_{language}", "text", Encoding.UTF8.GetBytes(texts.AsScript(language))) { Bundle = ScriptBundle };
        foreach ((var path, var file) in sources.Find("proto", ".txt"))
            yield return new Asset($"PBData/{Path.GetFileName(path)}", "text", File.ReadAllBytes(file)) { Bundle = SchemaBundle };
    }
}
