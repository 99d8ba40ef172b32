namespace Game.StartUp;

/// <summary>The root of the first scene: its settings and the measured screen are read everywhere. It opens the loading window.</summary>
[RunOrder(-1000)]
[OwnContentOnly]
public sealed partial class Launcher : Component
{
    private static readonly Dictionary<LogLevelShow, Log.LogLevel> Levels = new()
    {
        [LogLevelShow.All] = Log.LogLevel.All,
        [LogLevelShow.Debug] = Log.LogLevel.Debug,
        [LogLevelShow.Info] = Log.LogLevel.Info,
        [LogLevelShow.Warning] = Log.LogLevel.Warning,
        [LogLevelShow.Error] = Log.LogLevel.Error,
        [LogLevelShow.Off] = Log.LogLevel.Off,
    };

    private const string ReleaseDate = "releaseDate";

    [NotStored] public LauncherLoading? loadingWin;
    /// <summary>1: under review by a store, which skips the hot update.</summary>
    [NotStored] public int IsArraigned;
    /// <summary>The hot update's version.</summary>
    [NotStored] public string SdkUpdateVersion = "";

    /// <summary>Until the loading window is there.</summary>
    private LoadingCover? emptiness;

    public Launcher() => ScriptFences.KeepToProgram(typeof(Launcher));

    /// <summary>Null before the first scene.</summary>
    public static Launcher Inst { get; private set; } = null!;

    public int ShowLogLevel { get; set; }
    public bool IsAndriod { get; private set; }

    protected override void OnCreate()
    {
        if (Inst != null)
        {
            GameConsole.Error($"{Node.Path} is a second launcher: the first one stays");
            Destroy();
            return;
        }
        Application.RunInBackground = true;
        if (AppSetting_DEBUG) Log.Debug("Launcher Awake Begin");
        if (AppSetting_DEBUG) GameConsole.Info($"sdk获取刘海信息前>>>>>>>>>Screen.width{Screen.Width}Screen.height{Screen.Height}");
        ShowLogLevel = (int)LogLevel;
        IsAndriod = true;
        Inst = this;
        Node.Persistent = true;
        RefreshUIRealSize();
        GameConsole.Filter = EngineLogLevel;
        BattleDef.DebugLog = false;
        Log.Level = Levels[LogLevel];
        Log.Init(new EngineLoggerUtility(LogFilter));
        QVUtils.use_color = true;
        Pointer.MultiTouch = false;
        if (Scene.Find("__LumoUISystem") is { } old) old.Destroy();
        new Node("AndroidSDKManager") { Persistent = true }.Add<SDKManager>().IsDynamicUpdateOpen = IsOnlyDynamicUpdate;
        new Node("CommonWebRequest") { Persistent = true }.Add<CommonWebRequest>();
        Application.KeepScreenOn = true;
        ShowBars();
        if (AppSetting_DEBUG) Log.Debug("Launcher Awake Over");
        if (IsArt) Node.Add<Developer.Reporter>();
    }

    protected override void OnStart()
    {
        Main.InstallPatches();
        ForgetOldRelease();
        SDKManager.Inst.SendMsg(SDKManager.SEND_GAME_STEP_INFO, "-1995");
        if (Application.Platform is not (Platform.Android or Platform.Ios)) return;
        if (!IsSDK && !SDKManager.Inst.IsDynamicUpdateOpen)
        {
            ShowUI();
            return;
        }
        emptiness = Node.Add<LoadingCover>();
        if (AppSetting_DEBUG) Log.Debug("SDK初始化判断调用>>>>>>>>>>>>");
        SDKManager.Inst.AddEvent(eSDKMngEvent.InitFinish, Application.Platform == Platform.Ios ? IsInitIosFinish : IsInitFinish);
        SDKManager.Inst.SendMsg(SDKManager.IS_INIT);
    }

    /// <summary>Ends the running game and loads it anew.</summary>
    public void ResetGame()
    {
        if (Main.Inst != null)
        {
            Main.Inst.LoginOut();
            Main.Inst.Node.Destroy();
        }
        // One that is still open would answer the update's results beside the new one.
        CloseUI();
        ShowUI();
    }

    private void ForgetOldRelease()
    {
        if (Application.Platform == Platform.Editor)
        {
            IsSDK = false;
            if (UsedAssetBundle) Engine.Assets.Bundle.ClearCache();
            return;
        }
        if (!UsedAssetBundle || Preferences.GetText(ReleaseDate) == releaseDate) return;
        Engine.Assets.Bundle.ClearCache();
        Preferences.Set(ReleaseDate, releaseDate);
        Preferences.Save();
    }
}
