/*
 * Copies the folder tree of the text tables to the output path, then hands the list of files to a
 * script's Start function. The script runs in an environment made for this one call and disposed
 * at its end, apart from the game's own.
 */
namespace Game.Script;

/// <summary>For development: turns text tables into script tables, by a script in an environment of its own.</summary>
public static class LuaConfigUtils
{
    private const string ScriptFolder = "Resources/LuaScripts";

    public static string InputConfigPath => Application.DataFolder + "/TxtConfig";
    public static string OutConfigPath => Application.DataFolder + "/Resources/LuaScripts/LuaConfig/AutoConfig";

    public static void ImportTxtToLuaConfig()
    {
        if (!Directory.Exists(InputConfigPath)) return;
        // TxtConfig/Item, for example, gets a twin AutoConfig/Item. Folders that exist already are
        // left as they are.
        foreach (var folder in Directory.GetDirectories(InputConfigPath, "*", SearchOption.AllDirectories))
            Directory.CreateDirectory(folder.Replace(InputConfigPath, OutConfigPath));
        var files = Directory.GetFiles(InputConfigPath, "*.txt", SearchOption.AllDirectories);
        if (files.Length == 0) return;
        using var env = ScriptFences.NewEnvironment();
        env.AddLoader(CustomLoader);
        env.Run("require('Editor.OPStaticData')", "chunk");
        // If the script defines no such function, nothing happens.
        env.Globals.GetPath<Action<string[], bool>>("OPStaticData.Start")?.Invoke([.. files.Select(file => file.Replace('\\', '/'))], true);
    }

    public static byte[]? CustomLoader(ref string filepath)
    {
        // "Editor.OPStaticData" becomes "Editor/OPStaticData.lua", and the caller sees the changed
        // path.
        filepath = filepath.Replace('.', '/') + ".lua";
        return LumoIO.ReadAllBytes(Path.Combine(Application.DataFolder, ScriptFolder, filepath));
    }
}
