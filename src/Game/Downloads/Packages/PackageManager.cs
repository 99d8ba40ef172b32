namespace Game.Downloads.Packages;

/// <summary>
/// Bundles that do not ship with the game: knows in which packages of a content server they lie and which of these are on disk,
/// fetches the others when they are wanted, and keeps its folder in step with the server's version.
/// </summary>
[OwnContentOnly]
public sealed partial class PackageManager : Component
{
    private bool initialized;
    private int speed = int.MaxValue;

    /// <summary>Null until a configuration is there.</summary>
    public DownloadQueueManager? QueueManager { get; private set; }

    /// <summary>Bytes a second of all packages together; below 1: no limit.</summary>
    public int Speed
    {
        get => QueueManager?.Speed ?? speed;
        set
        {
            speed = value;
            if (QueueManager is not null) QueueManager.Speed = value;
        }
    }

    /// <summary>Signs off before the program ends.</summary>
    public void Release()
    {
        LoadingAssetBundlesListener.Stop();
        QueueManager?.Release();
    }

    /// <summary>Ends all work. Who waits for a bundle gets none; what is on disk and known stays so.</summary>
    public void StopAll()
    {
        ticks.Clear();
        LoadingAssetBundlesListener.Stop();
        LoadingAssetBundlesListener.Clear();
        loadSampleDic.Clear();
        loadAbProxy.Clear();
        undecided.Clear();
        (waitLoadCount, firstTriggerLoadTime) = (0, 0);
        foreach (var group in groupMap.Values) group.Stop();
        lock (mainthreadCallback) mainthreadCallback.Clear();
        QueueManager?.StopAll();
        foreach (var path in (string[])[.. loadAbCallbacks.Keys]) Complete(path, null);
    }

    /// <summary>Deletes all packages.</summary>
    public void ClearCache()
    {
        if (!SaveToLocalDisk || CacheDir.Length == 0) return;
        GameConsole.Info("清理本地资源");
        lock (flagLocker) downloadedFlag = [];
        lock (downloadedVersionFileNames) downloadedVersionFileNames.Clear();
        if (Directory.Exists(CacheDir)) Directory.Delete(CacheDir, recursive: true);
    }

    public string GetDebugInfo()
    {
        var collector = new DebugInfoCollector();
        QueueManager?.WriteDebugInfo(collector);
        return collector.ToString();
    }

    public void SetPackageZIPPacker() => PackagePacker = new PackageZIPPacker();

    internal void StartRequest(PackageDownloadHandlerProxy proxy) => QueueManager?.StartRequest(proxy);
    internal void StopRequest(PackageDownloadHandlerProxy proxy) => QueueManager?.StopRequest(proxy);
    internal void PauseRequest(PackageDownloadHandlerProxy proxy) => QueueManager?.PauseRequest(proxy);
    internal void ResumeRequest(PackageDownloadHandlerProxy proxy) => QueueManager?.ResumeRequest(proxy);
    internal void ChangeResquest(PackageDownloadHandlerProxy proxy) => QueueManager?.ChangeResquest(proxy);

    protected override void OnCreate()
    {
        instance.Value = this;
        mainThreadId = Environment.CurrentManagedThreadId;
        if (CacheDir.Length == 0) CacheDir = Application.PersistentFolder + "/RemoteBundles";
        LoadingAssetBundlesListener = new("LoadingAssetBundles");
        LoadingAssetBundlesListener.Start();
    }

    protected override void OnUpdate()
    {
        RunServices();
        if (firstTriggerLoadTime > 0 && Clock.RealNow - firstTriggerLoadTime >= LoadABTimeoutTime)
        {
            firstTriggerLoadTime = 0;
            LoadABTimeout?.Invoke();
        }
        QueueManager?.Tick(Clock.RealDelta);
    }

    protected override void OnDestroy()
    {
        if (!initialized) return;
        initialized = false;
        Release();
    }
}
