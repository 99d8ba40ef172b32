namespace Game.Downloads.Packages;

/// <summary>Settings, frames, the way to the main thread, and addresses.</summary>
public sealed partial class PackageManager
{
    public const string ABS_DIR_NAME = "abs";
    public const string CONFIG_NAME = "ABConfig.bytes";

    private readonly Queue<Action> mainthreadCallback = new();
    private readonly List<ITick> ticks = [];
    private float timeCache;
    private long downloadedLengthCache;

    /// <summary>Once a second of game time, with the bytes that have come.</summary>
    public Action<long>? OnSpeedChanged;

    /// <summary>Of the server's content; a folder in the address of its configuration.</summary>
    public string Version { get; set; } = "";

    /// <summary>The server's folder with the packages.</summary>
    public string ABDirectorName { get; set; } = ABS_DIR_NAME;
    public string RemoteURLRoot { get; set => field = value.TrimEnd('/'); } = "";

    /// <summary>For development: packages may come over plain http from other machines.</summary>
    public bool AllowPlainHttp { get; set; }

    /// <summary>Packages come by the engine's web requests, which cannot go on with a part.</summary>
    public bool UseWWWRequest { get; set; }

    /// <summary>A broken download goes on where it was.</summary>
    public bool InterruptRecovery { get; set; } = true;
    public int RetryTimes { get; set; } = 3;

    /// <summary>Seconds.</summary>
    public float AsyncDownloadTimeout { get; set; } = 30;

    /// <summary>Needed for packages that hold several bundles.</summary>
    public IPackagePacker? PackagePacker { get; set; }
    public bool CRCValidate { get; set; } = true;

    /// <summary>Nothing is kept when the version changes.</summary>
    public bool VersionChangeClearAll { get; set; }

    /// <summary>Real seconds that bundles may be waited for before <see cref="LoadABTimeout"/>.</summary>
    public float LoadABTimeoutTime { get; set; } = float.MaxValue;

    public void AddTick(ITick tick)
    {
        ArgumentNullException.ThrowIfNull(tick);
        ticks.Add(tick);
    }

    public void RemoveTick(ITick tick) => ticks.Remove(tick);

    /// <summary>On the main thread at once, from others in the next frame.</summary>
    public void MainThreadInvoke(Action action)
    {
        if (Environment.CurrentManagedThreadId == mainThreadId) Run(action);
        else MainThreadDelayInvoke(action);
    }

    public void MainThreadDelayInvoke(Action action)
    {
        lock (mainthreadCallback) mainthreadCallback.Enqueue(action);
    }

    public void MainThreadGuard()
    {
        if (Environment.CurrentManagedThreadId != mainThreadId) throw new AccessViolationException("只能在主线程中调用方法");
    }

    public string GetVersionRequestUrl(string name) => Version.Length == 0 ? $"{RemoteURLRoot}/{name}" : $"{RemoteURLRoot}/{Version}/{name}";

    public string GetPackageRequestUrl(string path) => Version.Length == 0 ? $"{RemoteURLRoot}/{path}" : $"{RemoteURLRoot}/{ABDirectorName}/{path}";

    internal void CountReceived(long length) => Interlocked.Add(ref downloadedLengthCache, length);

    private static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
        }
    }

    private void RunServices()
    {
        for (var i = 0; i < ticks.Count; i++)
        {
            try
            {
                ticks[i].Tick();
            }
            catch (Exception e)
            {
                GameConsole.Error(e.ToString());
            }
        }
        lock (mainthreadCallback)
        {
            while (mainthreadCallback.TryDequeue(out var action)) Run(action);
        }
        timeCache += Clock.Delta;
        if (timeCache < 1) return;
        timeCache = 0;
        OnSpeedChanged?.Invoke(Interlocked.Exchange(ref downloadedLengthCache, 0));
    }
}
