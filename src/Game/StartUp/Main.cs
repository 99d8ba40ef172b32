/*
 * Starts the game, releases its data when the player logs out, and holds its speed and versions.
 * OnCreate publishes Inst and listens for focus and pause changes until OnDestroy. Init sets the
 * resource paths, goes on only when CanStart and the code patches allow it, then registers the
 * assemblies, starts audio and pools, and leaves OnGameStart to run once packages and resources
 * are ready. ReleaseGame leads to ReleaseData, which tears the last game down and sets up models,
 * audio and effects again for the next login.
 */
namespace Game.StartUp;

/// <summary>The running game's root: starts it, hears the player's first touch and the back key, and ends it.</summary>
public sealed partial class Main : QVApplication
{
    private const float SlowestSpeed = 0.2f, HighestSpeed = 5;
    private const string UIPool = "UIPool", WorldPool = "World";

    public Main() => ScriptFences.KeepToProgram(typeof(Main));

    /// <summary>Null before the loading window has created one.</summary>
    public static Main Inst { get; private set; } = null!;

    /// <summary>The application's version and that of the bundles.</summary>
    public string FullVersion { get; private set; } = "0.0.1";
    public string AssetBundleHotVersion { get; private set; } = "0.0.1";
    public uint HotVersion { get; private set; } = 1;
    public bool IsLoginSucceed { get; set; }

    /// <summary>
    /// Setting 10 gives 5 and setting 0 gives 0.2, so the game cannot be halted through this
    /// property.
    /// </summary>
    public float GameSpeed
    {
        get => Clock.Scale;
        set => Clock.Scale = Math.Clamp(value, SlowestSpeed, HighestSpeed);
    }

    /// <summary>Null while the scene has none.</summary>
    public Transform? VideoShowRoot => field == null ? field = Scene.Find("UIRoot/VideoLayer")?.Transform : field;

    private static bool IsDebugging => Launcher.Inst.AppSetting_DEBUG;

    public string GetFullVersion() => Application.Version;
    public uint GetHotVersion() => HotVersion;
    public string GetVersion() => FullVersion;

    public static void OpenUIMask() => Inst.GlobalEvent.DispatchEvent(eNameUI.OpenUIMask);
    public static void CloseUIMask() => Inst.GlobalEvent.DispatchEvent(eNameUI.CloseUIMask);

    public void OpenTestView() =>
        LuaManager.Instance.SafeDoString(" UIManager:GetInstance():OpenWindow(_G.ConfigManager.ui_cfg.TaskBrowserView.Name)");

    public void LoginOut() => ReleaseGame();

    /// <summary>Scripts open their connections themselves.</summary>
    public void InitNet() { }

    public override void Init()
    {
        base.Init();
        var launcher = Launcher.Inst;
        var host = SDKManager.Inst;
        if (ResourceManager.Config is { } loader) loader.mResourceLoadMode = UsedAssetBundle ? ResourceLoadMode.eAssetbundle : ResourceLoadMode.eAssetDatabase;
        // Without a host SDK or the hot update the root path is empty. The paths are set before
        // the manifest is initialised and the patch bundle is looked up.
        PathManager.RES_SDK_UPDATE_ROOT_PATH = launcher.IsSDK || host.IsDynamicUpdateOpen ? host.GetSDKUpdatePath() : "";
        PathManager.RES_SDK_GAME_RES_URL = host.GetSDKGameResUrl();
        HAssetBundle.InitAbmd5MainFest();
        var hasPatches = false;
        // HasPatches runs inside CanStart, and the lambda carries its answer out. Init stops when
        // CanStart refuses, when the patches need a fresh process, or when the lambda was never
        // called, as hasPatches is then still false.
        if (!CanStart(() => hasPatches = HasPatches()) || !hasPatches) return;
        // Has to come before the tables are imported, because RowType finds row classes by name
        // through Runtime.
        System.Reflection.Assembly[] modules = [typeof(Main).Assembly, typeof(Config).Assembly, typeof(BaseBattle).Assembly];
        Runtime.SetAssemblyList(modules);
        QVRuntime.SetAssemblyList(modules);
        // Not a no-op: the setter brings a scale left outside the range back into it, so 0 becomes
        // 0.2.
        GameSpeed = Clock.Scale;
        PrintSystemInfo();
        AudioManager.Instance.Startup();
        AddFunc();
        if (IsDebugging) Log.Info("注入方法完成");
        SetLoadingProgress(50);
        InitNet();
        FPoolManager.Instance.CreatePool(WorldPool);
        // The callbacks are nested: resources are initialised after the packages, and OnGameStart
        // is handed on to run after the resources. Code placed below this line could not count on
        // either.
        PackageManager.Init(launcher.RemotePackages, launcher.AllowPlainHttp, () => ResourceManager.Instance.Init(OnGameStart));
    }

    public override void ReleaseGame()
    {
        if (IsDebugging) Log.Info("ReleaseGame");
        base.ReleaseGame();
        ReleaseData();
    }

    /// <summary>
    /// The order matters. The battle ends first, and the logout event goes out before the
    /// singletons, timers and video are disposed, so that its listeners still find them. The Init
    /// steps come last, because a later Dispose would undo them.
    /// </summary>
    public void ReleaseData()
    {
        Take(BattleManager.Abort);
        Take(PackageManager.Instance.CancelUndecided);
        Take(static () => FPoolManager.Instance.CleanPool(UIPool));
        Take(static () => FPoolManager.Instance.CleanPool(WorldPool));
        Take(() => GlobalEvent.DispatchEvent(eNameUI.OnUserLoginOut));
        Take(SingleManager.Instance.Dispose);
        // Written past GameSpeed, so a speed chosen in the last game does not carry over into the
        // next.
        Clock.Scale = 1;
        Take(TimerManager.Dispose);
        Take(VideoManager.Instance.Dispose);
        Take(CommonEffect.Instance.Dispose);
        Take(InitModel);
        Take(InitAudio);
        Take(static () => GameAudioManager.Inst?.Init());
        Take(CommonEffect.Instance.Init);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Inst = this;
        // Application's events would keep calling this object and hold it in memory, so OnDestroy
        // removes the same two handlers.
        Application.FocusChanged += TellFocus;
        Application.PauseChanged += TellPause;
        if (IsDebugging) GameConsole.Info("Main Awake Over");
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (IsDebugging) Log.Debug("Main start");
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Application.FocusChanged -= TellFocus;
        Application.PauseChanged -= TellPause;
    }

    /// <summary>The player must get into the next game, whatever a step of leaving the last one does.</summary>
    private static void Take(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            // The exception is logged and not thrown on, which lets ReleaseData continue with its
            // next step.
            Log.Error(e, "A part of the game cannot be released: ");
        }
    }

    /// <summary>The bar counts in fractions: it is full from 1 on.</summary>
    private static void SetLoadingProgress(float progress)
    {
        // Progress is dropped when there is no loading window.
        if (Launcher.Inst.loadingWin != null) Launcher.Inst.loadingWin.SetProgress(progress);
    }

    private static void PrintSystemInfo()
    {
        if (!IsDebugging) return;
        var device = Device.Current;
        Log.Info($"""
            设备型号:{device.Model}
            设备名称:{device.Name}
            设备类型:{device.Kind}
            显卡名称:{device.GraphicsName}
            显卡供应商:{device.GraphicsVendor}
            显卡类型和版本:{device.GraphicsVersion}
            显存大小:{device.GraphicsMemoryMegabytes}
            显卡着色器级别:{device.ShaderLevel}
            支持的最大纹理大小:{device.LargestTexture}
            是否支持多线程渲染:{device.ThreadedDrawing}
            操作系统版本名称:{device.System}
            当前处理器数量:{device.ProcessorCount}
            处理器名称:{device.Processor}
            系统内存大小:{device.MemoryMegabytes}MB
            不支持运行在当前设备的SystemInfo属性值:n/a

            """);
    }
}
