/*
 * Holds one asker's wish for a package and carries it to the PackageManager. Start, Stop, Pause
 * and Resume change State first and send the request after, because the handler's ExpectState
 * reads State while the request is served. The answers come back from the PackageDownloadHandler
 * through the On methods, which pass them to the receivers. State is the wish and not the outcome:
 * after a success or a failure it still says Downloading.
 */
namespace Game.Downloads.Packages;

/// <summary>One asker's ticket on a package: what it wants, how urgently, and who is to hear of it.</summary>
public sealed class PackageDownloadHandlerProxy : IDownloader, IPackageDownloadReceiver, ISimpleObjectPoolItem
{
    private readonly Lock locker = new();
    private readonly SafeOperateList<IPackageDownloadReceiver> receivers = [];
    private bool downloadFailed;
    private DownloadQueue? expectQueue;

    public PackageDownloadHandlerProxy() { }

    public PackageDownloadHandlerProxy(PackageInfo package)
    {
        ArgumentNullException.ThrowIfNull(package);
        Package = package;
    }

    /// <summary>The bundle, when packages are opened without being saved.</summary>
    public Bundle? assetBundle { get; set; }

    /// <summary>Somebody waits for a bundle of this package.</summary>
    public bool isLoadRequest { get; set; }
    public DownloadState State { get; private set; }
    public PackageInfo? Package { get; set; }
    public float Progress { get; private set; }
    public long TotalDonwloadLength => Package?.Size ?? 0;
    /// <summary>
    /// Worked out from the share, so it is approximate: a Progress of 0.25 of 4000 bytes gives
    /// 1000.
    /// </summary>
    public long DownloadedLength => (long)(Progress * TotalDonwloadLength);

    /// <summary>Another queue moves the package there if nobody wants it more urgently.</summary>
    public DownloadQueue? ExpectQueue
    {
        get => expectQueue;
        set
        {
            if (expectQueue == value) return;
            expectQueue = value;
            // A proxy that is not downloading just keeps the new queue, which then counts from its
            // next request on.
            if (State == DownloadState.Downloading) PackageManager.Instance.ChangeResquest(this);
        }
    }

    public void Start()
    {
        lock (locker)
        {
            // After a failure State is still Downloading, and only downloadFailed lets a new Start
            // through. A paused proxy is turned away here and needs Resume.
            if (!downloadFailed && State is not (DownloadState.None or DownloadState.Stoped)) return;
            downloadFailed = false;
            State = DownloadState.Downloading;
            PackageManager.Instance.StartRequest(this);
        }
    }

    public void Stop()
    {
        lock (locker)
        {
            if (State == DownloadState.Stoped) return;
            State = DownloadState.Stoped;
            PackageManager.Instance.StopRequest(this);
        }
    }

    public void Pause()
    {
        lock (locker)
        {
            if (State != DownloadState.Downloading) return;
            State = DownloadState.Paused;
            PackageManager.Instance.PauseRequest(this);
        }
    }

    public void Resume()
    {
        lock (locker)
        {
            if (State != DownloadState.Paused) return;
            State = DownloadState.Downloading;
            PackageManager.Instance.ResumeRequest(this);
        }
    }

    public void AddReceiver(IPackageDownloadReceiver receiver)
    {
        lock (receivers) receivers.Add(receiver);
    }

    public void RemoveReceiver(IPackageDownloadReceiver receiver)
    {
        lock (receivers) receivers.Remove(receiver);
    }

    public void OnStart(PackageDownloadHandler handler) => Tell(handler, static (r, h) => r.OnStart(h));

    public void OnStop(PackageDownloadHandler handler) => Tell(handler, static (r, h) => r.OnStop(h));

    public void OnPause(PackageDownloadHandler handler) => Tell(handler, static (r, h) => r.OnPause(h));

    public void OnResume(PackageDownloadHandler handler) => Tell(handler, static (r, h) => r.OnResume(h));

    public void OnFailed(PackageDownloadHandler handler, int errorCode, string message)
    {
        // Set before the receivers are told, so that one of them can call Start again from within
        // its OnFailed.
        downloadFailed = true;
        Tell((handler, errorCode, message), static (r, about) => r.OnFailed(about.handler, about.errorCode, about.message));
    }

    public void OnSuccess(PackageDownloadHandler handler)
    {
        // A package that was already on disk succeeds without any progress event, so the share is
        // set here.
        Progress = 1;
        Tell(handler, static (r, h) => r.OnSuccess(h));
    }

    public void OnProgressChanged(PackageDownloadHandler handler)
    {
        Progress = handler.Progress;
        Tell(handler, static (r, h) => r.OnProgressChanged(h));
    }

    public void OnReceiveData(PackageDownloadHandler handler, ulong length) =>
        Tell((handler, length), static (r, about) => r.OnReceiveData(about.handler, about.length));

    /// <summary>The queue for those who have no wish.</summary>
    internal void TakeQueue(DownloadQueue queue) => expectQueue = queue;

    void ISimpleObjectPoolItem.OnSpwaned() { }

    void ISimpleObjectPoolItem.OnRecycled()
    {
        receivers.Clear();
        (State, Package, Progress, downloadFailed, isLoadRequest) = (DownloadState.None, null, 0, false, false);
    }

    private void Tell<T>(T about, Action<IPackageDownloadReceiver, T> call)
    {
        // The lock is held during the calls. The same thread may enter it again, so a receiver can
        // add or remove receivers from its callback, whereas other threads wait until everyone has
        // been told.
        lock (receivers) receivers.Tell(about, call);
    }
}
