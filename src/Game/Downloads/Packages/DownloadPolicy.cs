/*
 * Decides the queue for a package from the wishes of its proxies and offers the means to hold
 * queues back. Join and the three queue properties must be set before Initialize, which writes the
 * parallel count into each queue. Subclasses react in OnQueueStateChanged, for example with
 * HoldBackLessUrgent.
 */
namespace Game.Downloads.Packages;

/// <summary>Which package goes into which queue, and which queues wait for others.</summary>
public abstract class DownloadPolicy
{
    private const uint UsualParallelCount = 5;

    protected DownloadQueueManager QueueManager { get; private set; } = null!;
    protected PackageManager PackageManager { get; private set; } = null!;

    /// <summary>For bundles that somebody waits for.</summary>
    public DownloadQueue LoadQueue { get; set; } = null!;
    public DownloadQueue NormalQueue { get; set; } = null!;
    public DownloadQueue SilentQueue { get; set; } = null!;

    public int Speed
    {
        get => QueueManager.Speed;
        set => QueueManager.Speed = value;
    }

    public virtual void Initialize() => SetParallelCount(UsualParallelCount);

    public virtual void Release() { }

    /// <summary>The most urgent wish among those that decide; null when nobody wants the package.</summary>
    public virtual DownloadQueue? GetCurrentDownloadQueue(PackageDownloadHandler handler)
    {
        if (handler.ProxyCount == 0) return null;
        var state = handler.ExpectState;
        var queue = SilentQueue;
        for (var i = 0; i < handler.ProxyCount; i++)
        {
            var proxy = handler.Proxys[i];
            // Only proxies that share the handler's expected state count: while it should
            // download, a paused proxy asking for LoadQueue does not make it urgent.
            if (proxy.State != state) continue;
            if (proxy.ExpectQueue == LoadQueue) return LoadQueue;
            // No return yet, because a later proxy may still ask for LoadQueue. Silent, normal,
            // silent gives NormalQueue.
            if (proxy.ExpectQueue == NormalQueue) queue = NormalQueue;
        }
        return queue;
    }

    public abstract void OnQueueStateChanged(DownloadQueue queue);

    public virtual void WriteDebugInfo(DebugInfoCollector collector) { }

    public virtual void Tick(float deltaTime) { }

    internal void Join(DownloadQueueManager queueManager, PackageManager packageManager) => (QueueManager, PackageManager) = (queueManager, packageManager);

    protected void SetParallelCount(uint count) => LoadQueue.ParallelCount = NormalQueue.ParallelCount = SilentQueue.ParallelCount = count;

    /// <summary>The less urgent wait while something more urgent comes.</summary>
    protected void HoldBackLessUrgent()
    {
        if (LoadQueue.State == DownloadQueue.QueueState.Downloading)
        {
            NormalQueue.Pause();
            SilentQueue.Pause();
            return;
        }
        // Resume may start waiting packages, so the state of NormalQueue is read only afterwards.
        // These calls can change states and so lead back here through OnQueueStateChanged; setting
        // an unchanged state raises nothing, which lets that settle.
        NormalQueue.Resume();
        if (NormalQueue.State == DownloadQueue.QueueState.Downloading) SilentQueue.Pause();
        else SilentQueue.Resume();
    }
}
