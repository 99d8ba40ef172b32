/*
 * Follows a group of package downloads and sums up their count, size, speed and completion. Add
 * registers the listener with a package's proxy; the receiver callbacks then keep the set of
 * running handlers and the byte counter. Tick, registered by Start, turns these into progress and
 * speed events. Once the batch is closed by Stop and autoCompleted is set, the success that brings
 * the count up to TotalCount ends the ticking and raises OnCompleted.
 */
namespace Game.Downloads.Packages;

/// <summary>Many packages counted together: number, bytes, speed, and the moment when all are there.</summary>
public sealed class BatchDownloadPackageListener(string name) : IPackageDownloadReceiver, ITick
{
    /// <summary>
    /// Keyed by package path. A finished package keeps its entry, so adding the same path again is
    /// ignored until Clear.
    /// </summary>
    private readonly Dictionary<string, PackageDownloadHandlerProxy> proxyDict = [];
    private readonly HashSet<PackageDownloadHandler> downloading = [];
    private volatile bool progresschanged;
    private float timeCache;
    private long downloadedLengthCache;
    private int downloadedCount;

    /// <summary>Bytes of the last second.</summary>
    public event Action<long>? OnSpeedChanged;
    public event Action? OnProgressChanged;

    /// <summary>Only when the batch was closed before its last package came.</summary>
    public event Action? OnCompleted;

    /// <summary>Nothing more joins.</summary>
    public bool isStoped { get; set; }
    public bool autoCompleted { get; set; }
    public string Name { get; set; } = name;
    public int TotalCount { get; set; }
    public int DownloadedCount => downloadedCount;
    public long TotalDonwloadLength { get; private set; }

    /// <summary>Of those that are coming now.</summary>
    public long DownloadedLength
    {
        get
        {
            // The set is changed by the callbacks, so it is locked while it is walked.
            lock (downloading)
            {
                var sum = 0L;
                foreach (var handler in downloading)
                    if (IsComing(handler)) sum += handler.DownloadedLength;
                return sum;
            }
        }
    }

    /// <summary>
    /// A batch without bytes counts as finished, which also avoids dividing by zero.
    /// </summary>
    public float Progress => TotalDonwloadLength == 0 ? 1 : (float)DownloadedLength / TotalDonwloadLength;

    public void Add(PackageDownloadHandlerProxy proxy)
    {
        if (proxy.Package is not { } package || !proxyDict.TryAdd(package.Path, proxy)) return;
        TotalCount++;
        TotalDonwloadLength += package.Size;
        progresschanged = true;
        // Comes last, so a callback raised during registration would find the package already in
        // the totals.
        proxy.AddReceiver(this);
    }

    public void Start()
    {
        isStoped = false;
        // Removed first, so that a second Start does not register the batch twice.
        PackageManager.Instance.RemoveTick(this);
        PackageManager.Instance.AddTick(this);
    }

    /// <summary>
    /// Closes the batch only: ticks and running downloads go on.
    /// </summary>
    public void Stop() => isStoped = true;

    public void Clear()
    {
        // Must run before the dictionary is emptied, since that is where the proxies are found.
        foreach (var proxy in proxyDict.Values) proxy.RemoveReceiver(this);
        proxyDict.Clear();
        (TotalDonwloadLength, TotalCount, progresschanged, timeCache) = (0, 0, false, 0);
        Interlocked.Exchange(ref downloadedLengthCache, 0);
    }

    public void Tick()
    {
        if (progresschanged)
        {
            // Cleared before the event, so a change made during the handlers is announced at the
            // next tick.
            progresschanged = false;
            OnProgressChanged?.Invoke();
        }
        // Time beyond the second is dropped: 0.6 and 0.6 reach 1.2, then counting restarts at 0,
        // and the reported bytes cover those 1.2 seconds.
        timeCache += Clock.RealDelta;
        if (timeCache < 1) return;
        timeCache = 0;
        // Read and reset in one step, so bytes added at the same moment fall into the next report.
        OnSpeedChanged?.Invoke(Interlocked.Exchange(ref downloadedLengthCache, 0));
    }

    void IPackageDownloadReceiver.OnStart(PackageDownloadHandler handler)
    {
        lock (downloading) downloading.Add(handler);
    }

    void IPackageDownloadReceiver.OnStop(PackageDownloadHandler handler)
    {
        lock (downloading) downloading.Remove(handler);
    }

    void IPackageDownloadReceiver.OnSuccess(PackageDownloadHandler handler)
    {
        if (handler.Package is { } package && proxyDict.TryGetValue(package.Path, out var proxy)) proxy.RemoveReceiver(this);
        lock (downloading) downloading.Remove(handler);
        // The increment stands first so that it happens for each success, even when the other
        // conditions rule out completion.
        if (Interlocked.Increment(ref downloadedCount) != TotalCount || !autoCompleted || !isStoped) return;
        PackageManager.Instance.RemoveTick(this);
        // Raised directly because the tick that would have announced the last change has just been
        // removed.
        Call(OnProgressChanged);
        Call(OnCompleted);
    }

    void IPackageDownloadReceiver.OnReceiveData(PackageDownloadHandler handler, ulong length)
    {
        progresschanged = true;
        Interlocked.Add(ref downloadedLengthCache, (long)length);
    }

    void IPackageDownloadReceiver.OnPause(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnResume(PackageDownloadHandler handler) { }
    void IPackageDownloadReceiver.OnFailed(PackageDownloadHandler handler, int errorCode, string message) { }
    void IPackageDownloadReceiver.OnProgressChanged(PackageDownloadHandler handler) { }

    /// <summary>Whoever gives a package up hears nothing more of it, and its handler goes on to the next.</summary>
    private bool IsComing(PackageDownloadHandler handler) =>
        handler.Package is { } package && proxyDict.TryGetValue(package.Path, out var proxy) && handler.Proxys.Contains(proxy);

    /// <summary>
    /// Logs what a subscriber throws, so a failing progress handler does not keep OnCompleted from
    /// being raised.
    /// </summary>
    private static void Call(Action? call)
    {
        try
        {
            call?.Invoke();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
        }
    }
}
