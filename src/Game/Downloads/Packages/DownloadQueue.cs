/*
 * Holds package handlers in arrival order and runs up to ParallelCount of them at a time. Requests
 * add a handler to the waiting list; DispatchDownloadTask, called by Tick and after most changes,
 * moves it to the running set and starts it. OnDownloadCompleted frees the place for the next one.
 * The handler's currentDownloadQueue names its queue and must change together with these two
 * collections. State changes go to the queue manager first and then to subscribers, and may cause
 * other queues to pause or resume.
 */
namespace Game.Downloads.Packages;

/// <summary>Packages of one urgency: first come, first served, and only so many at once.</summary>
public sealed class DownloadQueue
{
    private static uint staticID;

    private readonly DownloadQueueManager queueManager;
    private readonly PackageManager packageManager;
    /// <summary>
    /// Those waiting, the next to start in front; the running ones are in downloadingHandlerMap.
    /// </summary>
    private readonly LinkedList<PackageDownloadHandler> downloadHandlerMap = [];
    private readonly HashSet<PackageDownloadHandler> downloadingHandlerMap = [];
    private SpeedLimiter speedLimiter = new();
    private QueueState state;

    internal DownloadQueue(DownloadQueueManager queueManager, PackageManager packageManager)
    {
        (this.queueManager, this.packageManager) = (queueManager, packageManager);
        ID = staticID++;
    }

    public enum QueueState { Idle, Paused, Downloading }

    public event Action<QueueState>? OnStateChanged;

    public uint ID { get; }

    /// <summary>How many may run at once.</summary>
    public uint ParallelCount { get; set; }

    public SpeedLimiter SpeedLimiter
    {
        get => speedLimiter;
        set
        {
            speedLimiter = value;
            // Waiting handlers need no update, as they get the current limiter when they start.
            foreach (var handler in downloadingHandlerMap) handler.SpeedLimit = value;
        }
    }

    public int Speed
    {
        get => speedLimiter.Speed;
        set => speedLimiter.Speed = value;
    }

    public QueueState State
    {
        get => state;
        private set
        {
            // Without this, queues that pause and resume one another on state changes would notify
            // without end.
            if (state == value) return;
            // Stored before anyone is told, because listeners may read State or call back into the
            // queue.
            state = value;
            queueManager.OnQueueStateChanged(this);
            try
            {
                OnStateChanged?.Invoke(value);
            }
            catch (Exception e)
            {
                GameConsole.Error(e.ToString());
            }
        }
    }

    private bool IsEmpty => downloadHandlerMap.Count == 0 && downloadingHandlerMap.Count == 0;

    public void Initialize() { }

    public void Release() { }

    public void Tick(float deltaTime) => DispatchDownloadTask();

    /// <summary>Takes it out of any other queue, where its download is paused.</summary>
    public void AddToQueue(PackageDownloadHandler handler)
    {
        // It is waiting or running here already; adding it again would queue a running handler a
        // second time.
        if (handler.currentDownloadQueue == this) return;
        if (handler.currentDownloadQueue is { } other)
        {
            other.RemoveFromQueue(handler);
            handler.Pause();
        }
        handler.currentDownloadQueue = this;
        if (!downloadHandlerMap.Contains(handler)) downloadHandlerMap.AddLast(handler);
    }

    public void RemoveFromQueue(PackageDownloadHandler handler)
    {
        downloadHandlerMap.Remove(handler);
        downloadingHandlerMap.Remove(handler);
        handler.currentDownloadQueue = null;
    }

    /// <summary>Starts what may run now.</summary>
    public void DispatchDownloadTask()
    {
        // A paused queue still accepts handlers but leaves them waiting.
        if (state == QueueState.Paused) return;
        var hasStarted = false;
        // With ParallelCount 3, two running and four waiting, one starts and three go on waiting.
        while (downloadHandlerMap.First is { } first && downloadingHandlerMap.Count < ParallelCount)
        {
            downloadHandlerMap.RemoveFirst();
            // Entered before Start, so that a download ending within Start can be found and
            // removed again.
            downloadingHandlerMap.Add(first.Value);
            first.Value.SpeedLimit = speedLimiter;
            first.Value.Start();
            hasStarted = true;
        }
        // Checked first, since all that was started may have ended by now. If handlers only wait
        // for a place, the state stays as it is.
        if (IsEmpty) State = QueueState.Idle;
        else if (hasStarted) State = QueueState.Downloading;
    }

    public void StartRequest(PackageDownloadHandler handler)
    {
        AddToQueue(handler);
        DispatchDownloadTask();
    }

    public void StopRequest(PackageDownloadHandler handler)
    {
        // The handler may sit in another queue, so its own one is asked to remove it. The dispatch
        // at the end then fills places in this queue.
        handler.currentDownloadQueue?.RemoveFromQueue(handler);
        handler.Stop();
        DispatchDownloadTask();
    }

    public void PauseRequest(PackageDownloadHandler handler)
    {
        // ExpectState decides, not the request alone: if the handler is still expected to
        // download, it is kept or moved into this queue.
        switch (handler.ExpectState)
        {
            case DownloadState.Paused:
                handler.currentDownloadQueue?.RemoveFromQueue(handler);
                handler.Pause();
                break;
            case DownloadState.Downloading:
                StartRequest(handler);
                break;
        }
    }

    public void ResumeRequest(PackageDownloadHandler handler)
    {
        if (handler.ExpectState == DownloadState.Downloading) StartRequest(handler);
    }

    public void ChangeResquest(PackageDownloadHandler handler)
    {
        switch (handler.ExpectState)
        {
            case DownloadState.Stoped:
                queueManager.LetGo(handler);
                DispatchDownloadTask();
                break;
            case DownloadState.Paused:
                PauseRequest(handler);
                break;
            case DownloadState.Downloading:
                StartRequest(handler);
                break;
        }
    }

    /// <summary>However it has ended.</summary>
    public void OnDownloadCompleted(PackageDownloadHandler handler)
    {
        // The collections have no lock, so completions must arrive on the main thread.
        packageManager.MainThreadGuard();
        RemoveFromQueue(handler);
        queueManager.OnDownloadCompleted(handler);
        // An emptied queue turns idle even if it was paused; otherwise the free place goes to the
        // next in line.
        if (IsEmpty) State = QueueState.Idle;
        else DispatchDownloadTask();
    }

    /// <summary>What runs keeps its place.</summary>
    public void Pause()
    {
        // Set before the handlers are paused, so that a dispatch triggered meanwhile starts
        // nothing.
        State = QueueState.Paused;
        // Walks a copy, because a handler's callbacks may change the set and that would break the
        // enumeration.
        foreach (var handler in (PackageDownloadHandler[])[.. downloadingHandlerMap]) handler.Pause();
    }

    public void Resume()
    {
        // Paused has to be left before the dispatch below, which would otherwise return at once.
        State = state == QueueState.Downloading ? QueueState.Downloading : QueueState.Idle;
        foreach (var handler in (PackageDownloadHandler[])[.. downloadingHandlerMap]) handler.Resume();
        DispatchDownloadTask();
    }

    public void StopAll()
    {
        // Both collections are copied and cleared before any Stop, so callbacks from Stop find the
        // queue empty and start nothing from it. Waiting handlers only lose their queue and are
        // not stopped. State is not touched here.
        PackageDownloadHandler[] running = [.. downloadingHandlerMap], waiting = [.. downloadHandlerMap];
        downloadHandlerMap.Clear();
        downloadingHandlerMap.Clear();
        foreach (var handler in waiting) handler.currentDownloadQueue = null;
        foreach (var handler in running)
        {
            handler.currentDownloadQueue = null;
            handler.Stop();
        }
    }

    public void WriteDebugInfo(DebugInfoCollector collector)
    {
        // The figure after "total" counts only the waiting handlers; the running ones follow
        // separately.
        collector.Write($"DownloadQueue:state:{state},parallel:{ParallelCount},speed:{Speed},total:{downloadHandlerMap.Count},downloading:{downloadingHandlerMap.Count}");
        collector.IncIndentLevel();
        foreach (var handler in downloadingHandlerMap)
        {
            collector.WriteLine(handler.Package?.Path ?? "");
            collector.IncIndentLevel();
            handler.WriteDebugInfo(collector);
            collector.DecIndentLevel();
        }
        collector.DecIndentLevel();
    }

    /// <summary>Without work it holds no other queue back.</summary>
    internal void Rest()
    {
        // Also works while paused, where DispatchDownloadTask returns before it looks whether the
        // queue is empty.
        if (IsEmpty) State = QueueState.Idle;
    }
}
