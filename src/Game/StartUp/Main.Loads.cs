namespace Game.StartUp;

/// <summary>Version, tables, scripts and message schemas: what the scripts need before they can run.</summary>
public sealed partial class Main
{
    private const string VersionBundle = "version/hotversion", VersionFile = "hotversion", TableBundle = "configbyte/configbyte_bundle",
        ScriptBundle = "luascriptsbyte/luascriptsbyte_bundle", SchemaBundle = "pbdata/pbdata_bundle";

    /// <summary>In this order.</summary>
    private static readonly Type[] Models =
    [
        typeof(CommonModel), typeof(ShaderModel), typeof(BattleRecordManager), typeof(BattleResManager), typeof(BattleStatisticsManager),
        typeof(GameAudioManager), typeof(RenderToTextureManager),
    ];

    /// <summary>Of the files that an update lists, those that the start reads: they begin so, and a sum follows.</summary>
    private static readonly string[] StartFiles =
        [.. ((string[])[VersionBundle, TableBundle, ScriptBundle, SchemaBundle, PatchBundle, AssetBuildMd5Manifest.AB_NAME]).Select(bundle => Path.GetFileName(bundle)!)];

    private Dictionary<string, byte[]>? LuaBytesCache;
    private Dictionary<string, byte[]> protoDataCache = [];

    /// <summary>Message schemas by name, for the scripts.</summary>
    public Dictionary<string, byte[]> ProtoDataCache => protoDataCache;

    internal static bool IsStartFile(string name) =>
        Array.Exists(StartFiles, start => Path.GetFileName(name).StartsWith(start, StringComparison.OrdinalIgnoreCase));

    private void OnGameStart() => CanStart(() =>
    {
        if (UsedAssetBundle && HAssetBundle.AssetBundleManifest == null)
            throw new StartBundleException(ResourceManager.Config!.MANIFEST_NAME, "it cannot be read", HAssetBundle.ComesManifestAgain);
        var combiner = new AsyncCombiner();
        InitVersion(combiner);
        InitAllCfgs(combiner);
        LoadLuaAB();
        LoadProtoAB(combiner);
        combiner.AddCompletionCall(OnLoaded);
        combiner.RefreshAsyncHandles();
    });

    /// <summary>False, with a word to the player, when the step misses a bundle.</summary>
    private static bool CanStart(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (StartBundleException e)
        {
            Log.Error(e.Message);
            if (Launcher.Inst.loadingWin != null) Launcher.Inst.loadingWin.ShowBroken(e.Bundle, e.ComesAgain);
            return false;
        }
    }

    private void OnLoaded()
    {
        InitModel();
        InitAudio();
        VideoManager.Instance.CreateTemplate();
        SetLoadingProgress(80);
        GameAudioManager.Inst?.Init();
        CommonEffect.Instance.Init();
        OnStartOver();
    }

    private void OnStartOver()
    {
        if (IsDebugging) Log.Debug("Host启动完成，开始启动Lua");
        var scripts = LuaManager.Instance;
        scripts.SetLuaBytesCache(LuaBytesCache!);
        scripts.Startup();
        LuaBytesCache = null;
    }

    private static void InitModel()
    {
        if (IsDebugging) Log.Info("初始化Model");
        foreach (var model in Models) SingleManager.Instance.GetInstance(model)?.Reg();
    }

    private static void InitAudio()
    {
        if (IsDebugging) Log.Info("初始化Audio");
        AudioManager.Instance.MusicVolume = PlayerPrefsManager.Instance.GetMusic();
        AudioManager.Instance.AudioVolume = PlayerPrefsManager.Instance.GetSound();
    }

    private void InitVersion(AsyncCombiner combiner)
    {
        FullVersion = Application.Version;
        if (!UsedAssetBundle) return;
        var handle = combiner.CreateAsyncHandle();
        var version = Array.Find(ReadBundle(VersionBundle), file => file.Name == VersionFile)?.Text;
        if (version?.Split('|') is not [_, var hot, var bundles, ..] || !uint.TryParse(hot, out var number))
            throw new StartBundleException(VersionBundle, $"'{version}' is no version");
        (HotVersion, AssetBundleHotVersion) = (number, bundles.Trim());
        FullVersion = $"{Application.Version}.{AssetBundleHotVersion}";
        handle.Finish();
    }

    private void LoadLuaAB()
    {
        LuaBytesCache = [];
        if (!UsedAssetBundle) return;
        foreach (var file in ReadBundle(ScriptBundle)) Keep(LuaBytesCache, file.Name, file.Bytes);
    }

    private void LoadProtoAB(AsyncCombiner combiner)
    {
        protoDataCache = [];
        if (UsedAssetBundle)
        {
            var handle = combiner.CreateAsyncHandle();
            foreach (var file in ReadBundle(SchemaBundle)) Keep(protoDataCache, file.Name, file.Bytes);
            handle.Finish();
            return;
        }
        foreach (var file in LooseTexts("PBData")) Keep(protoDataCache, Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
    }

    private static void Keep(Dictionary<string, byte[]> files, string name, byte[] bytes)
    {
        if (!files.TryAdd(name, bytes)) GameConsole.Error("Lua脚本同名:" + name);
    }

    /// <summary>Where a start-up bundle lies now: the hot update's copy comes first.</summary>
    private static string StartBundlePath(string name)
    {
        var path = PathManager.StartURL(name + ResourceManager.Config?.ASSETBUNDLE_SUFFIX_NAME);
        return path.Length > 0 ? path : throw new StartBundleException(name, "the update's file is not the one that its list names", comesAgain: true);
    }

    /// <summary>Its files in stored order. One that is damaged spoils them all.</summary>
    private static TextFile[] ReadBundle(string name)
    {
        var path = StartBundlePath(name);
        try
        {
            return Bundle.ReadTexts(path);
        }
        catch (Exception e)
        {
            throw new StartBundleException(name, e.Message);
        }
    }

    private static IEnumerable<string> LooseTexts(string folder)
    {
        folder = Path.Combine(Application.DataFolder, "Resources", folder);
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];
    }
}
