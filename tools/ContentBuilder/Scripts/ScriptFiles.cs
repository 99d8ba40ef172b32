/*
 * Turns Lua sources, texts and protocol schemas into bundled text assets, and has a Lua runtime
 * check sources and schemas on the way. All is lazy: a file is read, checked and yielded as the
 * caller asks for the next asset, so the mistakes are complete only after the whole sequence has
 * been walked. Scripts come first, then texts, then schemas, which are loaded together at the end.
 */
using System.Text;
using Scripting;
using Scripting.Proto;

namespace ContentBuilder.Scripts;

/// <summary>Lua modules are found by their bare name, so no two may share one.</summary>
public static class ScriptFiles
{
    private const string ScriptBundle = "LuaScriptsByte/luascriptsbyte_bundle", SchemaBundle = "PBData/pbdata_bundle";

    public static IEnumerable<Asset> All(Sources sources, Texts texts, Mistakes mistakes)
    {
        using var lua = new LuaRuntime(new ScriptTypes());
        ProtoModule.AddTo(lua);
        var seen = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach ((var path, var file) in sources.Find("scripts", ".lua"))
        {
            var name = Path.GetFileName(path);
            if (!seen.TryAdd(name, path)) mistakes.Add($"scripts/{path}.lua", $"scripts/{seen[name]}.lua has the same name");
            yield return new Asset($"LuaScriptsByte/{name}", "text", Encoding.UTF8.GetBytes(Check(file))) { Bundle = ScriptBundle };
        }
        // Scripts for the update are only checked; no asset is yielded for them here.
        foreach ((_, var file) in sources.Find("update/scripts", ".lua")) Check(file);
        foreach (var language in texts.Languages.Keys)
            yield return new Asset($"LuaScriptsByte/Text_{language}", "text", Encoding.UTF8.GetBytes(texts.AsScript(language))) { Bundle = ScriptBundle };

        using var schemas = lua.NewTable();
        foreach ((var path, var file) in sources.Find("proto", ".txt"))
        {
            var text = mistakes.ReadText(file, mayBeEmpty: false);
            schemas.Set(path, text);
            yield return new Asset($"PBData/{Path.GetFileName(path)}", "text", Encoding.UTF8.GetBytes(text)) { Bundle = SchemaBundle };
        }
        lua.Globals.Set("schemas", schemas);
        // "schema 'game', line 3: ..."
        if (lua.Run("local isSound, e = pcall(require 'pb'.load, schemas) return e", "check") is [string fault, ..] && fault.Split('\'', 3) is [_, var schema, var what])
            mistakes.Add($"proto/{schema}.txt", what.TrimStart(',', ' '));

        string Check(string file)
        {
            string text = mistakes.ReadText(file, mayBeEmpty: false), place = sources.PlaceOf(file);
            lua.Globals.Set("source", text);
            // load compiles the text without running it; the = makes Lua use the place as it
            // stands in its messages.
            if (lua.Run($"local f, e = load(source, '={place}') return e", "check") is [string error, ..]) mistakes.Add(place, error);
            return text;
        }
    }
}
