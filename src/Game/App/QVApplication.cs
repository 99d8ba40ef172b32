using System.Reflection;

namespace Game.App;

/// <summary>The root of the game: its clock drives the timers, and once a frame it lets the server's messages in.</summary>
[RunOrder(RunOrder.ApplicationRoot)]
[OwnContentOnly]
public class QVApplication : Component, IGetTime
{
    private const int FramesPerSecond = 30;

    private static readonly PerWorld<QVApplication?> instance = new();
    private static readonly PerWorld<bool> isInited = new();
    private static Assembly? engineAssembly;

    private float timeScale = 1;

    /// <summary>Null before the first root.</summary>
    public static QVApplication Instance => instance.Value!;
    public static bool Exist => instance.Value is not null;
    public static bool IsInited => isInited.Value;

    /// <summary>The module that holds the engine.</summary>
    public static Assembly? EngineAssembly => engineAssembly ??= GetAssemblyByName("Engine");

    /// <summary>Assets and tables come from bundles.</summary>
    public bool UsedAssetBundle { get; private set; }

    /// <summary>The game's own events: the back key, logging out, masks over the screen.</summary>
    public QVEvent GlobalEvent { get; } = new GuestEvents();

    public float TimeScale
    {
        get => timeScale;
        set => Clock.Scale = timeScale = value;
    }

    public static Assembly? GetAssemblyByName(string name) =>
        Array.Find(AppDomain.CurrentDomain.GetAssemblies(), module => module.GetName().Name == name);

    public virtual float GetTime() => (float)Clock.Now;

    public virtual float GetUnscaledTime() => (float)Clock.RealNow;

    public virtual void Init() => Clock.TargetRate = FramesPerSecond;

    /// <summary>The way out of a running game.</summary>
    public virtual void ReleaseGame() { }

    public void SetUsedAssetBundle(bool onoff)
    {
        UsedAssetBundle = onoff;
        ConfigManager.Instance.UsedAssetBundle = onoff;
    }

    public string GetConfigPath(string path) =>
        (UsedAssetBundle || (Launcher.Inst != null && Launcher.Inst.allowBinary) ? "ConfigByte/" : "Config/") + path;

    public Shader? GetConstShader(string name)
    {
        var shader = ResourceManager.Instance.GetShader(name);
        if (shader == null) GameConsole.Error("Can not find the shader: " + name);
        return shader;
    }

    public bool IsContainsShader(string name) => ResourceManager.Instance.IsContainsShader(name);

    protected override void OnCreate()
    {
        if (instance.Value != null)
        {
            Log.Error("QVApplication.Awake Error :: Main is existed");
            Destroy();
            return;
        }
        instance.Value = this;
        TimerManager.Init(this);
        ConnectManager.manager().init();
        ConfigManager.Reset();
    }

    protected override void OnStart()
    {
        Init();
        isInited.Value = true;
        Log.Info("APP启动完成");
    }

    protected override void OnUpdate()
    {
        TimerManager.Update();
        ConnectManager.manager().Update(GetUnscaledTime());
    }

    /// <summary>A listener that fails harms no other.</summary>
    private sealed class GuestEvents : QVEvent
    {
        protected override bool IsGuest(Delegate listener) => true;
    }
}
