namespace Game.StartUp;

public sealed partial class Launcher
{
    /// <summary>Assets come from bundles.</summary>
    public bool UsedAssetBundle;
    /// <summary>There is a host SDK: the start waits for it.</summary>
    public bool IsSDK;
    /// <summary>The hot update is on.</summary>
    public bool IsOnlyDynamicUpdate;
    /// <summary>Data tables may be binary.</summary>
    public bool allowBinary;
    /// <summary>Another stamp than at the last start empties the cache of downloaded bundles.</summary>
    public string releaseDate = "";
    /// <summary>The file with the publisher's public key, beside the packaged content. With it only signed updates are taken.</summary>
    [Stored] internal string PatchKey = "";
    public RemotePackages RemotePackages = new();
    /// <summary>For development: packages may come over plain http from other machines.</summary>
    public bool AllowPlainHttp;

    /// <summary>Host and port of the game server.</summary>
    public string GameServer = "127.0.0.1:7701";
    /// <summary>The screen that the scripts open first, and a page of it: "Gallery/Lists". Empty: the title.</summary>
    public string StartPage = "";

    public bool AppSetting_DEBUG;
    public LogLevelShow LogLevel;
    public MessageKind EngineLogLevel = MessageKind.Info;
    public string LogFilter = "";
    public bool ShowSplash;
    public bool ShowHASplash;
    /// <summary>Start-up texts in traditional characters.</summary>
    public bool IsOverseas;
    /// <summary>A build for artists, with the reporter.</summary>
    public bool IsArt;
    public bool IsShowTeach;
    public bool IsOpenBattleLog;
    public bool IsDropSend;
    public bool IsDropRecv;

    public bool IsDebugTeach;
    public bool IsOpenRecharge = true;
    public bool IsRechargeBySDK;
    public bool IsNeedDecryptRes;
    public bool IsRemotePackage;
    public bool IsTuoGuan;
    public bool IsIgnoreLimit;
    public bool IsIos;
    public bool IsEditor;
    public int ServerListType;
    public float gameSpeed = 1;
    public float BangsWidth = 30;
    /// <summary>The mixer of the sounds, where scripts or code patches bring one.</summary>
    public DataAsset? Am;
    public int BatteryLevel = -1;
    public int BatteryScale = -1;

    public Canvas? UIRoot;
    public CanvasScaler? UIScaler;
    public Canvas? TopUIRoot;
    public CanvasScaler? TopUIScaler;
    public UiRect? ModuleViewsRoot;
}
