/*
 * Keeps one PackageDownloadHandler for each wanted PackageInfo and passes requests on to the queue
 * that the policy names for that handler. A proxy comes in through StartRequest, which finds or
 * creates the handler and attaches the proxy, while the later requests only look the handler up. A
 * handler leaves the dictionary in OnDownloadCompleted and goes back to the pool in Tick.
 * Initialize has to run before the first request, because Enter gives a proxy without a queue the
 * policy's NormalQueue.
 */
namespace Game.Downloads.Packages;

/// <summary>One download for each package that somebody wants, in the queue that the policy chooses. Main thread only.</summary>
public sealed class DownloadQueueManager(PackageManager packageManager)
{
    private readonly SimpleObjectPool<PackageDownloadHandler> packageDownloadHandlerPool = new(5, () => new(packageManager));
    private readonly SafeOperateDict<PackageInfo, PackageDownloadHandler> packageDownloadHandlers = [];
    /// <summary>Those whose work is over: they may still be told something in this frame.</summary>
    private readonly Stack<PackageDownloadHandler> recycleOnTick = new();
    private readonly Dictionary<uint, DownloadQueue> downloadQueues = [];

    /// <summary>Set before <see cref="Initialize"/>.</summary>
    public DownloadPolicy Policy { get; set; } = new DefaultDownloadPolicy();

    /// <summary>Above those of the queues.</summary>
    public SpeedLimiter SpeedLimiter { get; } = new();

    public int Speed
    {
        get => SpeedLimiter.Speed;
        set => SpeedLimiter.Speed = value;
    }

    public void Initialize()
    {
        Policy.Join(this, packageManager);
        (Policy.LoadQueue, Policy.NormalQueue, Policy.SilentQueue) = (CreateDownloadQueue(), CreateDownloadQueue(), CreateDownloadQueue());
        // By now the three queues exist and hang below the shared limiter, so the policy can use
        // them while it initializes.
        Policy.Initialize();
    }

    public void Release()
    {
        Policy.Release();
        foreach (var queue in (DownloadQueue[])[Policy.LoadQueue, Policy.NormalQueue, Policy.SilentQueue]) queue.Release();
    }

    public void Tick(float deltaTime)
    {
        Policy.Tick(deltaTime);
        SpeedLimiter.Tick(deltaTime);
        foreach (var queue in downloadQueues.Values) queue.Tick(deltaTime);
        // Recycling comes after the queues have ticked, so a handler that finishes during this
        // Tick is still whole for them and returns to the pool at the end of the same call.
        lock (recycleOnTick)
        {
            while (recycleOnTick.TryPop(out var handler)) packageDownloadHandlerPool.Recycle(handler);
        }
    }

    public void StartRequest(PackageDownloadHandlerProxy proxy)
    {
        Enter(proxy);
        var handler = GeOrCreateDownloadHandler(proxy.Package, createNew: true)!;
        // The proxy is attached before the policy is asked for a queue, so that its wish already
        // counts in the choice.
        handler.AddProxy(proxy);
        GetCurrentDownloadQueue(handler)?.StartRequest(handler);
    }

    public void PauseRequest(PackageDownloadHandlerProxy proxy)
    {
        Enter(proxy);
        if (GeOrCreateDownloadHandler(proxy.Package, createNew: false) is { } handler) GetCurrentDownloadQueue(handler)?.PauseRequest(handler);
    }

    public void ResumeRequest(PackageDownloadHandlerProxy proxy)
    {
        Enter(proxy);
        if (GeOrCreateDownloadHandler(proxy.Package, createNew: false) is { } handler) GetCurrentDownloadQueue(handler)?.ResumeRequest(handler);
    }

    public void StopRequest(PackageDownloadHandlerProxy proxy)
    {
        if (GeOrCreateDownloadHandler(proxy.Package, createNew: false) is not { } handler) return;
        // Of two proxys, the first to leave only causes a change request, since ProxyCount is
        // still 1. When the last one leaves, the package is stopped.
        handler.RemoveProxy(proxy);
        ChangeDownloadHandler(handler);
    }

    public void ChangeResquest(PackageDownloadHandlerProxy proxy)
    {
        Enter(proxy);
        ChangeDownloadHandler(GeOrCreateDownloadHandler(proxy.Package, createNew: false));
    }

    public PackageDownloadHandler? GeOrCreateDownloadHandler(PackageInfo? package, bool createNew)
    {
        // A missing package is an error for someone who wants to start a download, but merely "no
        // handler" for someone who looks one up.
        if (package is null) return createNew ? throw new ArgumentException("通过不存在的 PackageInfo 获取下载信息") : null;
        if (packageDownloadHandlers.TryGetValue(package, out var handler) || !createNew) return handler;
        handler = packageDownloadHandlerPool.Spwan();
        // Setting Package also fills in the handler's Id and Url, which the download is later made
        // from.
        handler.Package = package;
        packageDownloadHandlers.Add(package, handler);
        return handler;
    }

    public DownloadQueue? GetCurrentDownloadQueue(PackageDownloadHandler handler) => Policy.GetCurrentDownloadQueue(handler);

    /// <summary>After the wishes for its package have changed.</summary>
    public void ChangeDownloadHandler(PackageDownloadHandler? handler)
    {
        if (handler is null) return;
        // While proxys remain, the queue weighs their wishes again. Without any, the handler is
        // stopped through the queue that holds it, or let go directly if it is in none.
        if (handler.ProxyCount > 0) GetCurrentDownloadQueue(handler)?.ChangeResquest(handler);
        else if (handler.currentDownloadQueue is { } queue) queue.StopRequest(handler);
        else LetGo(handler);
    }

    public void OnDownloadCompleted(PackageDownloadHandler handler)
    {
        // Compares the handler itself, not just its package: one that has already been removed, or
        // replaced by a newer one, is ignored. Without this it could be pushed twice and handed
        // out to two packages.
        if (handler.Package is not { } package || !packageDownloadHandlers.TryGetValue(package, out var known) || known != handler) return;
        packageDownloadHandlers.Remove(package);
        lock (recycleOnTick) recycleOnTick.Push(handler);
    }

    public void OnQueueStateChanged(DownloadQueue queue) => Policy.OnQueueStateChanged(queue);

    public DownloadQueue CreateDownloadQueue()
    {
        var queue = new DownloadQueue(this, packageManager);
        // The manager's limiter sits above that of the queue, so all queues made here share one
        // overall limit.
        queue.SpeedLimiter.SpeedLimit = SpeedLimiter;
        downloadQueues.Add(queue.ID, queue);
        return queue;
    }

    /// <summary>
    /// Only takes the queue out of the dictionary: Tick, StopAll and GetDownloadQueue no longer
    /// reach it, but its handlers are not stopped here.
    /// </summary>
    public bool DeleteDownloadQueue(uint id) => downloadQueues.Remove(id);

    public DownloadQueue? GetDownloadQueue(uint id) => downloadQueues.GetValueOrDefault(id);

    /// <summary>Nobody wants anything any more.</summary>
    public void StopAll()
    {
        foreach (var queue in downloadQueues.Values) queue.StopAll();
        foreach (var (_, handler) in packageDownloadHandlers)
        {
            // The proxys go first, so that the end which FinishNow may handle is told to nobody.
            // FinishNow in turn has to come before LetGo, because Stop returns at once while
            // isStopping is set.
            handler.DropProxys();
            handler.FinishNow();
            LetGo(handler);
        }
        foreach (var queue in downloadQueues.Values) queue.Rest();
    }

    public void WriteDebugInfo(DebugInfoCollector collector)
    {
        collector.Write($"QueueManager:speed:{Speed},QueueCount:{downloadQueues.Count}");
        collector.IncIndentLevel();
        collector.Write(Policy.GetType().Name);
        collector.IncIndentLevel();
        Policy.WriteDebugInfo(collector);
        collector.DecIndentLevel();
        foreach (var (id, queue) in downloadQueues)
        {
            collector.WriteLine(id.ToString());
            collector.IncIndentLevel();
            queue.WriteDebugInfo(collector);
            collector.DecIndentLevel();
        }
        collector.DecIndentLevel();
    }

    /// <summary>
    /// Ends a download that nobody wants. While it still writes its file it stays known, so that who asks for the package again waits
    /// for that end.
    /// </summary>
    internal void LetGo(PackageDownloadHandler handler)
    {
        handler.currentDownloadQueue?.RemoveFromQueue(handler);
        handler.Stop();
        // Asked after Stop, since stopping may leave the download in CancelDownloading. A handler
        // that never made a download is not busy and is stacked for recycling at once.
        if (!handler.IsBusy) OnDownloadCompleted(handler);
    }

    private void Enter(PackageDownloadHandlerProxy proxy)
    {
        packageManager.MainThreadGuard();
        // a proxy that already downloads would ask for a change of its own
        if (proxy.ExpectQueue is null) proxy.TakeQueue(Policy.NormalQueue);
    }
}
