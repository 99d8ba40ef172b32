namespace Game.Downloads;

/// <summary>
/// One download of one address into one saver. It hears requests at any time, also while an earlier one is being carried out, and
/// tries again after failures. How bytes are fetched is up to the derived classes.
/// </summary>
public abstract partial class DownloadHandler : ISpeedRestricted
{
    public const int BUFFER_LENGTH = 1 << 20;
    public const int CALL_TIMES_FOR_EVERY_CYCLE = 25;
    public const int EVERY_CYCLE_TICK = 1000;

    private const float ShortestRetryDelay = 0.1f;

    private static readonly SimpleObjectPool<byte[]> bufferPool = new(1, static () => new byte[BUFFER_LENGTH]);

    private readonly Lock locker = new();
    private readonly SafeOperateList<IDownloadHandlerReceiver> receivers = [];
    private readonly DownloadFileSaver saver;
    /// <summary>Between two questions for a share of the speed.</summary>
    private readonly int timeForEveryCycle = EVERY_CYCLE_TICK / CALL_TIMES_FOR_EVERY_CYCLE;

    private volatile DownloadState downloadState;
    private NextOperate nextOperate;
    private bool isStateHanding;
    private long downloadedLength;
    /// <summary>The most that this download has ever had since its start: only what goes beyond it counts as getting on.</summary>
    private long greatestLength;
    private long receiveDataCache;
    private float retryDelay;
    private volatile int downloadingTimes;
    private bool interruptRecovery;
    private volatile bool forceStop;
    private byte[]? buffer;
    private SpeedLimiter? speedLimit;
    /// <summary>The limiter that the running attempt asks, whatever is set meanwhile.</summary>
    private SpeedLimiter? attemptLimit;

    protected DownloadHandler(string url, DownloadFileSaver? saver)
    {
        ArgumentException.ThrowIfNullOrEmpty(url);
        Url = url;
        this.saver = saver ?? new MemorySaver();
    }

    public enum DownloadState
    {
        None,
        Downloading,
        /// <summary>Was asked to stop or pause; the end of the attempt is awaited.</summary>
        CancelDownloading,
        Paused,
        Stoped,
        /// <summary>An attempt has ended. It stays so while a retry waits.</summary>
        Completed,
    }

    public enum NextOperate { None, Start, Stop, Pause, Resume }

    public enum DownloadResultState { Success, Failed, Canceled }

    /// <summary>The end of one attempt. With the last argument what has been saved is thrown away.</summary>
    public delegate void DownloadResult(DownloadResultState resultState, int errorCode, string errorMessage, bool clearDownloadCache = false);

    public DownloadState state => downloadState;

    /// <summary>Given by the manager; 0: none yet.</summary>
    public int Id { get; internal set; }
    public string Url { get; }
    public object? UserData { get; set; }

    /// <summary>Attempts after the first that bring nothing new.</summary>
    public int RetryTimes { get; set; } = 5;

    /// <summary>Real seconds.</summary>
    public float RetryDelay { get; set; } = 1;

    /// <summary>Seconds.</summary>
    public float AsyncDownloadTimeout { get; set; } = 30;

    /// <summary>A broken download goes on where it was, if the downloader can.</summary>
    public bool InterruptRecovery
    {
        get => interruptRecovery;
        set => interruptRecovery = value && SupportInterruptRecovery;
    }

    /// <summary>0 until the server has told it.</summary>
    public long TotalLength { get; protected set; }
    public long? ExpectTotalLength { get; set; }

    public long DownloadedLength
    {
        get => Interlocked.Read(ref downloadedLength);
        protected set
        {
            Interlocked.Exchange(ref downloadedLength, value);
            NotifyProgressChanged();
        }
    }

    public virtual float Progress => TotalLength == 0 ? 0 : (float)DownloadedLength / TotalLength;

    /// <summary>It has succeeded, or failed for good.</summary>
    public bool IsDone { get; private set; }
    public bool IsSuccessed { get; private set; }
    public int ErrorCode { get; private set; }
    public string ErrorMessage { get; private set; } = "";
    public bool IsError => ErrorCode > 0;

    public virtual int Speed => SpeedLimit!.Speed;
    public virtual int BufferLength => IsUseBuffer ? BUFFER_LENGTH : int.MaxValue;

    /// <summary>Its own, or the one that all share.</summary>
    public virtual SpeedLimiter? SpeedLimit
    {
        get => speedLimit ?? DownloadManager.SpeedLimit;
        set => speedLimit = value;
    }

    public virtual bool IsUseBuffer => false;
    public abstract bool SupportInterruptRecovery { get; }

    public void AddReceiver(IDownloadHandlerReceiver? receiver)
    {
        if (receiver is null) return;
        lock (receivers) receivers.Add(receiver);
    }

    public void TryAddReceiver(IDownloadHandlerReceiver? receiver)
    {
        if (receiver is null) return;
        lock (receivers)
        {
            if (!receivers.Contains(receiver)) receivers.Add(receiver);
        }
    }

    public void RemoveReceiver(IDownloadHandlerReceiver receiver)
    {
        lock (receivers) receivers.Remove(receiver);
    }

    public bool ContainsReceiver(IDownloadHandlerReceiver receiver)
    {
        lock (receivers) return receivers.Contains(receiver);
    }

    public virtual void Reset() => Id = 0;

    public void ResetRetryTimes() => downloadingTimes = 0;

    public virtual void WriteDebugInfo(DebugInfoCollector collector) =>
        collector.WriteLine($"state:{state},nextOperate:{nextOperate},downloadingTimes:{downloadingTimes},retryDelay:{retryDelay}");

    /// <summary>Once a frame while it runs.</summary>
    public virtual void Tick(float deltaTime)
    {
        if (state == DownloadState.Downloading) NotifyReceiveData();
        if (state != DownloadState.Completed || retryDelay <= 0) return;
        if (retryDelay - deltaTime <= 0) HandStartDownload();
        else retryDelay -= deltaTime;
    }

    internal void ForceStop()
    {
        forceStop = true;
        Stop();
    }

    private void NotifyReceiveData()
    {
        var count = Interlocked.Exchange(ref receiveDataCache, 0);
        if (count >= 1) receivers.Tell((this, count), static (r, about) => r.OnReceiveData(about.Item1, (ulong)about.count));
    }
}
