/*
 * Downloads a set of packages and, through its children, a tree of such sets. Start asks for each
 * package whether it is on disk, and the last answer in TakeAnswer leads to GoOn, which registers
 * for ticks, sorts the waiting list and starts the children. From then on Tick moves packages from
 * waiting to downloading through RequestNext, and the handlers' reports take them out again. Once
 * nothing is left here or below, OnDownloadCompleted stops the group and tells the listeners.
 * Packages must be added before Start, as only those present then are asked for.
 */
namespace Game.Downloads.Packages;

/// <summary>
/// Packages that are downloaded together, with groups below it: the important ones first, one request a frame, a few at once.
/// </summary>
public sealed partial class PackageGroup : IDownloader, ITick
{
    private readonly PackageManager packageManager = PackageManager.Instance;
    private readonly Dictionary<string, PackageInfo> downloadInfoMap = [];
    /// <summary>
    /// Sorted by rising priority and emptied from the end. waitDownloadMap holds the same packages
    /// by path, so both must change together.
    /// </summary>
    private readonly List<PackageInfo> waitDownloadList = [];
    private readonly Dictionary<string, PackageInfo> waitDownloadMap = [];
    private readonly Dictionary<string, PackageDownloadHandlerProxy> downloadingMap = [];
    /// <summary>Known to be on disk. Has a lock of its own.</summary>
    private readonly Dictionary<string, PackageInfo> currentGroupLoadedMap = [];
    private readonly Dictionary<string, PackageGroup> children = [];
    private readonly Lock locker = new();
    private PackageGroup? parent;
    private DownloadState downloadState;
    private DownloadQueue? expectQueue;
    private volatile bool downloadProgressChanged;
    private float timeCache;
    /// <summary>
    /// Bytes received since the last speed report. The handlers add to it without locker, hence
    /// Interlocked.
    /// </summary>
    private long downloadedLengthCache;
    private int downloadedCount;
    private long totalLength;
    /// <summary>Counts the starts: answers for an earlier one are void.</summary>
    private int version;

    public PackageGroup(string name) => Name = name;

    public PackageGroup(PackageGroupInfo config) : this(config.Name)
    {
        AddDownloadFiles(config.AbList);
        foreach (var child in config.Children) AddGroup(new(child));
    }

    public delegate void ErrorDelegate(int errorCode, string errorMessage, string abPath, string url);

    /// <summary>What a failed package does to its group.</summary>
    public enum DownloadFileErrorHandMethod
    {
        /// <summary>It is asked for again after all others.</summary>
        None,
        /// <summary>The group stops until somebody starts it again.</summary>
        Confirm,
        /// <summary>
        /// Treated like Confirm by the failure reports, which only ask whether the rule is None.
        /// </summary>
        StopAll,
    }

    public event Action? OnProgressChanged;

    /// <summary>Bytes of the last second.</summary>
    public event Action<long>? OnSpeedChanged;

    public Action? OnCompleted { get; set; }
    public ErrorDelegate? OnError { get; set; }

    public string Name { get; }
    public int ConcurrentCount { get; set; } = 3;
    public DownloadFileErrorHandMethod ErrorHandMethod { get; set; }

    /// <summary>Every start looks anew for what is on disk.</summary>
    public bool StartClearDownloadedList { get; set; }

    /// <summary>Without a wish: the normal queue.</summary>
    public DownloadQueue? ExpectQueue
    {
        get => expectQueue;
        set
        {
            if (expectQueue == value) return;
            expectQueue = value;
            foreach (var proxy in downloadingMap.Values) proxy.ExpectQueue = value;
        }
    }

    /// <summary>
    /// Before the first start only the counts can tell. Later both lists have to be empty, and a
    /// package interrupted by Stop still lies in downloadingMap and so counts as left.
    /// </summary>
    public bool IsCurrentComplete =>
        downloadState == DownloadState.None ? CurrentGroupDownloadedCount == CurrentGroupTotalCount : HasNothingLeft;

    public bool IsComplete
    {
        get
        {
            foreach (var child in children.Values)
                if (!child.IsComplete) return false;
            return IsCurrentComplete;
        }
    }

    private bool HasNothingLeft => waitDownloadList.Count == 0 && downloadingMap.Count == 0;

    /// <summary>
    /// Paused counts as work too: Start does nothing then, and Resume is the way on.
    /// </summary>
    private bool IsAtWork => downloadState is not (DownloadState.None or DownloadState.Stoped);

    public void AddDownloadFile(PackageInfo package)
    {
        totalLength += package.Size;
        // A path can be in the group once: Add throws on a second one.
        downloadInfoMap.Add(package.Path, package);
    }

    public void AddDownloadFile(string path)
    {
        if (packageManager.GetPackageByPath(path) is { } package) AddDownloadFile(package);
        else GameConsole.Error("未找到package信息:" + path);
    }

    public void AddDownloadFiles(List<PackageInfo> packages)
    {
        foreach (var package in packages) AddDownloadFile(package);
    }

    public void AddDownloadFiles(List<string> paths)
    {
        foreach (var path in paths) AddDownloadFile(path);
    }

    public void AddGroup(PackageGroup group)
    {
        children.Add(group.Name, group);
        group.parent = this;
    }

    public PackageGroup? GetGroup(string groupName) => children.GetValueOrDefault(groupName);

    /// <summary>"fair/music" is the group "music" of the child "fair".</summary>
    public PackageGroup? GetGroupByPath(string groupPath) => FindByPath(groupPath, GetGroup);

    public void Start()
    {
        lock (locker)
        {
            if (IsAtWork) return;
            downloadState = DownloadState.Downloading;
            waitDownloadList.Clear();
            waitDownloadMap.Clear();
            downloadingMap.Clear();
            downloadedCount = 0;
            if (StartClearDownloadedList)
                lock (currentGroupLoadedMap) currentGroupLoadedMap.Clear();
            // The callbacks of this start carry this number. An answer that comes after a stop and
            // a new start has the old one and is dropped by TakeAnswer.
            var run = ++version;
            if (downloadInfoMap.Count == 0)
            {
                GoOn();
                return;
            }
            var answers = 0;
            // The copy keeps the loop valid if an answer comes at once and a listener then adds
            // packages. The callbacks share the one answers variable of this start.
            foreach (var package in (PackageInfo[])[.. downloadInfoMap.Values])
                packageManager.IsDownloadedAsync(package, isThere => packageManager.MainThreadInvoke(() => TakeAnswer(package, isThere, run, ref answers)));
        }
    }

    public void Stop()
    {
        lock (locker)
        {
            if (!IsAtWork) return;
            // Set first, so that a call back into Stop returns at once.
            downloadState = DownloadState.Stoped;
            packageManager.RemoveTick(this);
            foreach (var proxy in (PackageDownloadHandlerProxy[])[.. downloadingMap.Values]) proxy.Stop();
            foreach (var child in children.Values) child.Stop();
        }
    }

    public void Pause()
    {
        lock (locker)
        {
            if (downloadState != DownloadState.Downloading) return;
            downloadState = DownloadState.Paused;
            foreach (var proxy in downloadingMap.Values) proxy.Pause();
            foreach (var child in children.Values) child.Pause();
        }
    }

    public void Resume()
    {
        lock (locker)
        {
            if (downloadState != DownloadState.Paused) return;
            downloadState = DownloadState.Downloading;
            foreach (var proxy in (PackageDownloadHandlerProxy[])[.. downloadingMap.Values]) proxy.Resume();
            foreach (var child in children.Values) child.Resume();
        }
    }

    public void Tick()
    {
        lock (locker)
        {
            if (downloadProgressChanged)
            {
                // Cleared before the event: a report from another thread during the call sets it
                // again and is told in the next tick.
                downloadProgressChanged = false;
                OnProgressChanged?.Invoke();
            }
            if (downloadState == DownloadState.Downloading)
            {
                if (waitDownloadList.Count == 0)
                {
                    if (IsComplete) OnDownloadCompleted();
                }
                else if (downloadingMap.Count < ConcurrentCount) RequestNext();
            }
        }
        // Three ticks of 0.4 seconds give 1.2, so the third one reports and the time begins at 0
        // again. Exchange reads and clears the bytes in one step, so none added meanwhile are
        // lost.
        timeCache += Clock.RealDelta;
        if (timeCache < 1) return;
        timeCache = 0;
        OnSpeedChanged?.Invoke(Interlocked.Exchange(ref downloadedLengthCache, 0));
    }

    internal static PackageGroup? FindByPath(string groupPath, Func<string, PackageGroup?> find)
    {
        // For "a/b/c" this finds a and hands it "b/c", where b is found and asked for c. A path
        // without a slash, or starting with one, gives null.
        var slash = groupPath.IndexOf('/');
        if (slash <= 0 || find(groupPath[..slash]) is not { } group) return null;
        var rest = groupPath[(slash + 1)..];
        return rest.Contains('/') ? group.GetGroupByPath(rest) : group.GetGroup(rest);
    }

    private void TakeAnswer(PackageInfo package, bool isThere, int run, ref int answers)
    {
        lock (locker)
        {
            if (run != version) return;
            answers++;
            if (isThere)
            {
                downloadedCount++;
                lock (currentGroupLoadedMap) currentGroupLoadedMap.TryAdd(package.Path, package);
            }
            else if (!downloadingMap.ContainsKey(package.Path) && waitDownloadMap.TryAdd(package.Path, package)) waitDownloadList.Add(package);
            // The last answer starts the work, since only then is the waiting list whole and can
            // be sorted.
            if (answers == downloadInfoMap.Count) GoOn();
        }
    }

    /// <summary>The start, once it is known what is missing.</summary>
    private void GoOn()
    {
        // The group may have been stopped while answers were out. Stop does not change version, so
        // the state decides.
        if (!IsAtWork) return;
        packageManager.AddTick(this);
        Interlocked.Exchange(ref downloadedLengthCache, 0);
        // Priorities 1, 5 and 3 become 1, 3, 5, and RequestNext takes 5 first.
        waitDownloadList.Sort(static (a, b) => a.Priority.CompareTo(b.Priority));
        foreach (var proxy in (PackageDownloadHandlerProxy[])[.. downloadingMap.Values]) proxy.Start();
        // With children the end is left to Tick, which waits for them through IsComplete.
        if (HasNothingLeft && children.Count == 0) OnDownloadCompleted();
        foreach (var child in children.Values) child.Start();
    }

    private void RequestNext()
    {
        var package = waitDownloadList[^1];
        waitDownloadList.RemoveAt(waitDownloadList.Count - 1);
        waitDownloadMap.Remove(package.Path);
        var proxy = SimpleObjectPool<PackageDownloadHandlerProxy>.Global.Spwan();
        proxy.Package = package;
        proxy.ExpectQueue = expectQueue;
        proxy.AddReceiver(this);
        // Entered before Start, so that a report that comes during the call finds the proxy in the
        // map.
        downloadingMap.Add(package.Path, proxy);
        proxy.Start();
    }

    private void OnDownloadCompleted()
    {
        downloadProgressChanged = true;
        // Stopped before the listeners are called, so that one of them can start the group again.
        // What they throw is logged and does not reach Tick or GoOn.
        Stop();
        try
        {
            OnSpeedChanged?.Invoke(0);
            OnCompleted?.Invoke();
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
        }
    }
}
