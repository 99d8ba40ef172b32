using Scripting.Proto;

namespace Game.Script;

/// <summary>Owns the scripts' one environment: serves their modules from memory, starts them and can wipe their world.</summary>
public sealed partial class LuaManager : ComponentSingleton<LuaManager>
{
    public const string gameMainScriptName = "GameMain", hotfixMainScriptName = "HotfixMain";

    private const string ChunkName = "chunk";

    /// <summary>Installed by the scripts; told which module has come anew.</summary>
    public static Action<string>? LuaReimport;

    /// <summary>While false no chunk runs.</summary>
    public bool isActive = true;
    [NotStored] public bool HasGameStart;
    [NotStored] public bool HasHotfix;

    private LuaRuntime? luaEnv;
    private LuaUpdater? luaUpdater;
    private Dictionary<string, byte[]> assetsLuaCaching = [];

    public LuaRuntime? GetLuaEnv() => luaEnv;

    public LuaTable CreateNewTable() => luaEnv!.NewTable();

    /// <summary>Scripts by bare name. The map itself is kept, so that its owner can go on filling it.</summary>
    public void SetLuaBytesCache(Dictionary<string, byte[]> scripts) => assetsLuaCaching = scripts;

    /// <summary>Starts the game's scripts.</summary>
    public new void Startup()
    {
        if (luaEnv is not null) OnInit();
    }

    public void OnInit()
    {
        StartGame();
        if (luaUpdater == null) luaUpdater = Node.GetOrAdd<LuaUpdater>();
        luaUpdater.OnInit(luaEnv!);
    }

    public void StartGame()
    {
        if (luaEnv is null) return;
        LoadScript(gameMainScriptName);
        SafeDoString("GameMain:Start()");
        HasGameStart = true;
    }

    public void StartHotfix()
    {
        if (luaEnv is null) return;
        HasHotfix = true;
        LoadScript(hotfixMainScriptName);
        SafeDoString("HotfixMain.Start()");
    }

    public void StopHotfix()
    {
        if (HasHotfix) SafeDoString("HotfixMain.Stop()");
    }

    public void LoadScript(string scriptName) => SafeDoString($"require('{scriptName}')");

    /// <summary>A chunk that fails is logged; the caller goes on.</summary>
    public void SafeDoString(string scriptContent)
    {
        if (!isActive || luaEnv is null) return;
        try
        {
            luaEnv.Run(scriptContent, ChunkName);
        }
        catch (Exception e)
        {
            GameConsole.Error($"Lua exception : {scriptContent} >> {e.Message}\n {e.StackTrace}");
        }
    }

    /// <summary>Modules are found by the last part of their path alone; the whole path names the chunk.</summary>
    public byte[]? CustomLoader(ref string filepath)
    {
        const string debuggerName = "LuaDebuggee";
        filepath = filepath.Replace('.', '/');
        var key = filepath[(filepath.LastIndexOf('/') + 1)..];
        if (key == debuggerName) return null;
        if (assetsLuaCaching.TryGetValue(key, out var script)) return script;
        GameConsole.Error("ab包中不存在该脚本：" + filepath);
        return null;
    }

    /// <summary>For development: takes a changed script file into the running game.</summary>
    public void ReLoadLuaFileCaching(string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var script = File.ReadAllBytes(ScriptFences.ToRead(file));
        var isKnown = assetsLuaCaching.ContainsKey(name);
        assetsLuaCaching[name] = script;
        ReimportScript(name);
        GameConsole.Info($"<color=gold><size=15>{(isKnown ? "强制重写LuaCaching:    " : "新增LuaCaching:    ")}{name}</size></color>");
    }

    public void ReimportScript(string scriptName) => LuaReimport?.Invoke(scriptName);

    public void StopLuaEnv()
    {
        DeleteDelegate();
        if (luaUpdater != null) luaUpdater.DestroyNow();
        luaUpdater = null;
    }

    public void DeleteDelegate()
    {
        Lang.ForgetScripts();
        luaComponent.luaAwake = luaComponent.luaOnEnable = luaComponent.luaStart = luaComponent.luaDisable = luaComponent.luaOnDestory = null;
    }

    public override void Init()
    {
        luaEnv = ScriptFences.NewEnvironment();
        InitLuaEnv();
    }

    public override void Dispose()
    {
        LuaReimport = null;
        DeleteDelegate();
        if (luaUpdater != null) luaUpdater.OnDispose();
        try
        {
            luaEnv?.Dispose();
        }
        catch (Exception e)
        {
            GameConsole.Error($"Lua exception : {e.Message}\n {e.StackTrace}");
        }
        luaEnv = null;
    }

    protected override void OnUpdate()
    {
        if (isActive) luaEnv?.Tick();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Dispose();
    }

    private void InitLuaEnv()
    {
        HasGameStart = HasHotfix = false;
        if (luaEnv is null)
        {
            GameConsole.Error("InitLuaEnv null!!!");
            return;
        }
        ProtoModule.AddTo(luaEnv);
        luaEnv.AddLoader(CustomLoader);
    }
}
