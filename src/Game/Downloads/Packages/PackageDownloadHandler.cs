/*
 * Runs one DownloadHandler on behalf of the attached proxys and passes its events on to them.
 * Start reports a package that is already on disk as done, or else starts the download. When that
 * stops, OnStop leads, with a check on a pool thread where one is needed, to HandleEnd on the main
 * thread, which tells the queue first and then the proxys. From OnStop until HandleEnd or a new
 * attempt isStopping is true, and Start, Stop, Pause and Resume do nothing. The object is pooled,
 * so OnRecycled drops proxys, package and download.
 */
namespace Game.Downloads.Packages;

/// <summary>
/// Brings one package for all who want it: downloads, has the file checked and unpacked, tries again when it was damaged, and tells
/// everybody how it went.
/// </summary>
public sealed class PackageDownloadHandler(PackageManager packageManager) : IDownloadHandlerReceiver, ISimpleObjectPoolItem
{
    /// <summary>
    /// Counted down by failed checks only: 4 becomes 3, 2 and 1, each with a new download, and the
    /// fourth failed check ends as a failure. The RetryTimes given to the download itself are a
    /// separate count.
    /// </summary>
    private const int MostDownloads = 4;

    private readonly SafeOperateList<PackageDownloadHandlerProxy> proxys = [];
    private DownloadHandler? downloadHandler;
    private int retryTimes = MostDownloads;
    private PackageInfo? package;
    private SpeedLimiter? speedLimit;
    /// <summary>What is left to do on the main thread after a check.</summary>
    private Action? leftToDo;

    public IReadOnlyList<PackageDownloadHandlerProxy> Proxys => proxys;
    public int ProxyCount => proxys.Count;

    /// <summary>The queue in which it waits or runs.</summary>
    public DownloadQueue? currentDownloadQueue { get; internal set; }

    /// <summary>A queue has paused it.</summary>
    public bool IsPuased { get; internal set; }

    /// <summary>The end of a download is being handled.</summary>
    public bool isStopping { get; private set; }
    public int Id { get; private set; }
    public string Url { get; private set; } = "";
    public float Progress { get; private set; }
    public long DownloadedLength { get; private set; }

    public PackageInfo? Package
    {
        get => package;
        set
        {
            package = value;
            (Id, Url) = value is null ? (0, "") : (value.Id, packageManager.GetPackageRequestUrl(value.Path));
        }
    }

    public SpeedLimiter? SpeedLimit
    {
        get => speedLimit;
        set
        {
            // Kept here as well, because the download may not exist yet. NewDownload then hands
            // the stored limiter over.
            speedLimit = value;
            if (downloadHandler is not null) downloadHandler.SpeedLimit = value;
        }
    }

    /// <summary>The strongest wish of all who want the package.</summary>
    public DownloadState ExpectState
    {
        get
        {
            // Starting from Stoped means that no proxys, or only proxys in None, count as stopped.
            // One paused (5) and one downloading (10) give Downloading.
            var most = DownloadState.Stoped;
            foreach (var proxy in proxys)
                if (proxy.State > most) most = proxy.State;
            return most;
        }
    }

    /// <summary>Something still writes or reads its files.</summary>
    internal bool IsBusy => isStopping || downloadHandler?.state is DownloadHandler.DownloadState.Downloading or DownloadHandler.DownloadState.CancelDownloading;

    public void AddProxy(PackageDownloadHandlerProxy proxy)
    {
        lock (proxys)
        {
            // A proxy that starts again is already in the list. Added twice, it would hear
            // everything twice, and a single RemoveProxy would not get rid of it.
            if (!proxys.Contains(proxy)) proxys.Add(proxy);
        }
    }

    public void RemoveProxy(PackageDownloadHandlerProxy proxy)
    {
        lock (proxys) proxys.Remove(proxy);
    }

    internal void DropProxys()
    {
        lock (proxys) proxys.Clear();
    }

    public void Start()
    {
        if (isStopping) return;
        if (packageManager.SaveToLocalDisk && packageManager.IsDownloaded(package))
        {
            SimulatedDownloadCompleted();
            return;
        }
        // A download made earlier is used again. Stop keeps it but takes this object off its
        // receivers, which is why the receiver is added anew on each start.
        downloadHandler ??= NewDownload(package!);
        downloadHandler.TryAddReceiver(this);
        downloadHandler.Start();
    }

    public void Stop()
    {
        if (isStopping) return;
        // No download was ever made, so no OnStop will come from one, and the queue has to be told
        // here.
        if (downloadHandler is null)
        {
            currentDownloadQueue?.OnDownloadCompleted(this);
            return;
        }
        downloadHandler.RemoveReceiver(this);
        DownloadManager.Stop(downloadHandler.Id);
    }

    public void Pause()
    {
        if (isStopping) return;
        IsPuased = true;
        downloadHandler?.Pause();
    }

    public void Resume()
    {
        if (!isStopping && IsPuased) downloadHandler?.Resume();
    }

    /// <summary>For a package that is on disk.</summary>
    public void SimulatedDownloadCompleted()
    {
        (Progress, DownloadedLength) = (1, package!.Size);
        // The proxys go through the same steps as with a real download: a start or a resume, then
        // success, then stop. Receivers therefore need no special case for a package on disk.
        proxys.Tell(this, static (proxy, handler) =>
        {
            if (proxy.State is DownloadState.None or DownloadState.Downloading) proxy.OnStart(handler);
            else if (proxy.State == DownloadState.Paused) proxy.OnResume(handler);
        });
        currentDownloadQueue?.OnDownloadCompleted(this);
        NotifySuccess();
        NotifyStop();
    }

    public void NotifyStart() => proxys.Tell(this, static (proxy, handler) => proxy.OnStart(handler));

    public void NotifyStop() => proxys.Tell(this, static (proxy, handler) => proxy.OnStop(handler));

    public void NotifySuccess() => proxys.Tell(this, static (proxy, handler) => proxy.OnSuccess(handler));

    public void WriteDebugInfo(DebugInfoCollector collector)
    {
        if (downloadHandler is null)
        {
            collector.Write("null");
            return;
        }
        collector.WriteLine($"IsPuased:{IsPuased},isStopping:{isStopping},proxys:{ProxyCount},hasLoadRequest:{proxys.Exists(static proxy => proxy.isLoadRequest)}");
        collector.WriteLine("");
        downloadHandler.WriteDebugInfo(collector);
    }

    void IDownloadHandlerReceiver.OnStart(DownloadHandler handler)
    {
        TakeProgress(handler);
        NotifyStart();
    }

    void IDownloadHandlerReceiver.OnPause(DownloadHandler handler)
    {
        // Ignores a download that this handler no longer holds, for instance after it has been
        // recycled.
        if (handler == downloadHandler) proxys.Tell(this, static (proxy, h) => proxy.OnPause(h));
    }

    void IDownloadHandlerReceiver.OnResume(DownloadHandler handler)
    {
        if (handler != downloadHandler) return;
        TakeProgress(handler);
        proxys.Tell(this, static (proxy, h) => proxy.OnResume(h));
    }

    void IDownloadHandlerReceiver.OnProgressChanged(DownloadHandler handler)
    {
        TakeProgress(handler);
        proxys.Tell(this, static (proxy, h) => proxy.OnProgressChanged(h));
    }

    void IDownloadHandlerReceiver.OnReceiveData(DownloadHandler handler, ulong length)
    {
        // Counted once for the package, however many proxys hear of it below.
        packageManager.CountReceived((long)length);
        proxys.Tell((this, length), static (proxy, about) => proxy.OnReceiveData(about.Item1, about.length));
    }

    /// <summary>Handled when the download stops.</summary>
    void IDownloadHandlerReceiver.OnFailed(DownloadHandler handler, int errorCode, string message) { }

    void IDownloadHandlerReceiver.OnSuccess(DownloadHandler handler)
    {
        // Only a web request that saves nothing delivers a bundle. It is put on the proxys that
        // wait for one, while their own OnSuccess is called from HandleEnd and not from here.
        if (handler is not EngineWebRequestABDownloader { DownloadedDatas: { } bundle }) return;
        foreach (var proxy in proxys)
            if (proxy.isLoadRequest) proxy.assetBundle = bundle;
    }

    void IDownloadHandlerReceiver.OnStop(DownloadHandler handler)
    {
        // A second stop during the handling of the first is ignored, so the end is handled once.
        if (handler != downloadHandler || isStopping) return;
        isStopping = true;
        if (!handler.IsSuccessed) HandleEndInvoke(handler, false, handler.ErrorCode, handler.ErrorMessage);
        else if (packageManager.SaveToLocalDisk && (package!.Packed || packageManager.CRCValidate)) ThreadPool.QueueUserWorkItem(_ => Check(handler, package));
        else HandleEndInvoke(handler, true, 0, "");
    }

    /// <summary>Has the end handled in the next frame.</summary>
    public void HandleEndInvoke(DownloadHandler handler, bool isSeparatOK, int errorCode, string errorMessage) =>
        DoLater(() => HandleEnd(isSeparatOK, errorCode, errorMessage));

    /// <summary>Does now what waits for the next frame, for when the queue of the main thread is emptied.</summary>
    internal void FinishNow() => Interlocked.Exchange(ref leftToDo, null)?.Invoke();

    void ISimpleObjectPoolItem.OnSpwaned() => retryTimes = MostDownloads;

    /// <summary>
    /// The download is dropped because it was made for the Url and saver of one package. The next
    /// package gets its own.
    /// </summary>
    void ISimpleObjectPoolItem.OnRecycled()
    {
        proxys.Clear();
        (downloadHandler, IsPuased, isStopping, Package, currentDownloadQueue) = (null, false, false, null, null);
    }

    private DownloadHandler NewDownload(PackageInfo wanted)
    {
        var isSaved = packageManager.SaveToLocalDisk;
        DownloadFileSaver saver = isSaved ? new DiskFileSaver(packageManager.PathToDiskPath(wanted.Path)) : new EmptySaver();
        // Without web requests one downloader serves both cases and the saver alone makes the
        // difference. With them, the unsaved case needs the downloader that yields a bundle, as
        // there will be no file to open.
        DownloadHandler made = (packageManager.UseWWWRequest, isSaved) switch
        {
            (false, _) => new HttpFileDownloader(Url, saver),
            (true, true) => new EngineWebRequestDownloader(Url, saver),
            (true, false) => new EngineWebRequestABDownloader(Url, saver),
        };
        made.UserData = wanted;
        made.InterruptRecovery = packageManager.InterruptRecovery;
        made.ExpectTotalLength = wanted.Size;
        made.RetryTimes = packageManager.RetryTimes;
        made.AsyncDownloadTimeout = packageManager.AsyncDownloadTimeout;
        made.SpeedLimit = speedLimit;
        return made;
    }

    private void TakeProgress(DownloadHandler handler) => (Progress, DownloadedLength) = (handler.Progress, handler.DownloadedLength);

    /// <summary>On a thread of the pool.</summary>
    private void Check(DownloadHandler handler, PackageInfo downloaded)
    {
        var isGood = packageManager.HandleSeparatPackage(downloaded, out var errorCode, out var error);
        // A good result does not touch the count, and a bad one uses up an attempt. With attempts
        // left the proxys hear nothing of the failure, since the same download simply starts
        // again.
        if (isGood || --retryTimes <= 0) HandleEndInvoke(handler, isGood, errorCode, error);
        else DoLater(() =>
        {
            isStopping = false;
            // The handler may have left its queue while the check ran, and then nobody is waiting
            // for another attempt.
            if (currentDownloadQueue is not null) handler.Start();
        });
    }

    private void DoLater(Action action)
    {
        // Stored rather than passed along, so that StopAll can run it early through FinishNow.
        // Whoever comes first takes it out by the exchange, and the later call finds null and does
        // nothing.
        leftToDo = action;
        packageManager.MainThreadDelayInvoke(FinishNow);
    }

    private void HandleEnd(bool isSuccess, int errorCode, string errorMessage)
    {
        // A handler that has left its queue must still leave the manager's dictionary, hence the
        // second way. The manager only stacks it for recycling, so package and proxys are still
        // there for the lines below.
        if (currentDownloadQueue is { } queue) queue.OnDownloadCompleted(this);
        else packageManager.QueueManager?.OnDownloadCompleted(this);
        if (isSuccess)
        {
            packageManager.OnDownloadSuccess(package!);
            NotifySuccess();
        }
        else proxys.Tell((this, errorCode, errorMessage), static (proxy, about) => proxy.OnFailed(about.Item1, about.errorCode, about.errorMessage));
        // Cleared before the proxys hear of the stop, so that a call they make back into this
        // handler is not swallowed by the isStopping checks.
        isStopping = false;
        NotifyStop();
    }
}
