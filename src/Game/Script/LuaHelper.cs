/*
 * Runs code straight in LuaManager's environment, without the catch of SafeDoString, so exceptions
 * reach the caller. The environment must exist, except for HotLoadLuaFile, which logs an error and
 * returns false without it.
 */
namespace Game.Script;

/// <summary>For developers and scripts: chunks whose failures reach the caller.</summary>
public static class LuaHelper
{
    private const string ChunkName = "chunk";

    public static bool HotLoadLuaFile(string path)
    {
        if (LuaManager.Instance.GetLuaEnv()?.Globals.Get<Func<string, bool>>("reimport") is { } reimport) return reimport(path);
        GameConsole.Error("找不到Lua测热重载脚本方法:reimport!");
        return false;
    }

    public static bool DoLuaCode(string code)
    {
        LuaManager.Instance.GetLuaEnv()!.Run(code, ChunkName);
        // Reached only when the chunk ran through, since a failure throws.
        return true;
    }

    /// <summary>The table that a module gives, woken if it loads itself late.</summary>
    public static LuaTable? SafeGetGlobalLuaTable(string name)
    {
        GameConsole.Info($"SafeGetGlobalLuaTable({name})");
        var results = LuaManager.Instance.GetLuaEnv()!.Run("return require " + LuaRuntime.Quote(name), ChunkName);
        // A module that returns nothing, or something other than a table first, gives null.
        if (results is not [LuaTable table, ..])
        {
            GameConsole.Info("");
            return null;
        }
        GameConsole.Info(table.ToString()!);
        // The value is thrown away; reading the key is what wakes the table.
        table.Get<object>("TriggerLazyLoad");
        GameConsole.Info(table.ToString()!);
        return table;
    }
}
