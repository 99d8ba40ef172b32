namespace Game.Script;

public sealed partial class LuaManager
{
    /// <summary>Leaves the libraries and the way into the program; whatever scripts have made goes.</summary>
    private const string Cleanup = $$"""
        local function names(text)
          local set = {}
          for name in text:gmatch("%S+") do set[name] = true end
          return set
        end
        local modules = names "math io coroutine debug utf8 package string os _G table"
        local globals = names [[
          realRequire rawlen setfenv tostring table typeof type assert getmetatable tonumber {{LuaRuntime.ToolsName}} print require rawset next
          package collectgarbage _VERSION select utf8 _G xpcall error debug dofile rawequal string cast pairs io template uint64
          {{LuaRuntime.RootName}} getfenv ipairs rawget os setmetatable loadfile math pcall load base coroutine]]
        local collect, loaded, all = collectgarbage, package.loaded, _G
        for name in pairs(loaded) do if not modules[name] then loaded[name] = nil end end
        for name in pairs(all) do if not globals[name] then all[name] = nil end end
        collect("collect")
        """;

    /// <summary>Wipes the scripts' world. New scripts and <see cref="Startup"/> begin the next one.</summary>
    public void Restart()
    {
        StopHotfix();
        if (HasGameStart) SafeDoString("GameMain.Stop()");
        StopLuaEnv();
        assetsLuaCaching.Clear();
        SafeDoString(Cleanup);
    }
}
