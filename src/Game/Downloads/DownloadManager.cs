namespace Game.Downloads;

/// <summary>
/// Knows every download that waits, runs or is paused, gives them their frames, and brings what other threads report to the main
/// thread. All but the last belongs to the main thread.
/// </summary>
public static class DownloadManager
{
    private const uint MostRunning = 15;

    private static readonly LinkedList<DownloadHandler> waitDownloads = [];
    private static readonly Dictionary<int, DownloadHandler> waitDownloadMap = [];
    private static readonly LinkedList<DownloadHandler> downloadingMap = [];
    private static readonly Dictionary<int, DownloadHandler> pauseMap = [];
    private static readonly Lock locker = new();
    private static readonly Queue<Action> mainthreadCallback = new();

    /// <summary>The first look at them in a world sets the manager up.</summary>
    private static readonly PerWorld<Settings> settings = new(Begin);
    /// <summary>Goes on in the next world, whose downloads must not be taken for those of the last.</summary>
    private static int idCache;
    private static float timeCache;
    private static long downloadedLengthCache;
    private static int mainThreadId;

    /// <summary>How many of those that were queued with <see cref="Add"/> run at once.</summary>
    public static uint ConccurrentCount
    {
        get => settings.Value.ConccurrentCount;
        set => settings.Value.ConccurrentCount = value;
    }

    /// <summary>For all downloads without a limiter of their own.</summary>
    public static SpeedLimiter SpeedLimit => settings.Value.SpeedLimit;

    /// <summary>Once a second, with the bytes that have come.</summary>
    public static Action<long>? OnSpeedChanged
    {
        get => settings.Value.OnSpeedChanged;
        set => settings.Value.OnSpeedChanged = value;
    }

    /// <summary>Queues a download. They start in turn, one a frame.</summary>
    public static int Add(DownloadHandler handler)
    {
        ArgumentNullException.ThrowIfNull(handler);
        if (handler.Id > 0) throw new ArgumentNullException(null, $"DownloadHandler.Id是:{handler.Id},可能已经在下载中了");
        _ = settings.Value;
        lock (locker)
        {
            handler.Id = ++idCache;
            waitDownloads.AddLast(handler);
            waitDownloadMap.Add(handler.Id, handler);
            return handler.Id;
        }
    }

    /// <summary>Starts it whatever the number of those that run.</summary>
    public static int Start(DownloadHandler handler)
    {
        ArgumentNullException.ThrowIfNull(handler);
        _ = settings.Value;
        handler.SpeedLimit = handler.SpeedLimit;
        lock (locker)
        {
            if (handler.Id == 0) handler.Id = ++idCache;
            else if (IsSame(waitDownloadMap.GetValueOrDefault(handler.Id), handler)) TakeWaiting(handler);

            if (IsSame(FindRunning(handler.Id), handler)) handler.Start();
            else if (IsSame(pauseMap.GetValueOrDefault(handler.Id), handler)) handler.Resume();
            else
            {
                downloadingMap.AddLast(handler);
                handler.Start();
            }
            return handler.Id;
        }
    }

    public static void Stop(int id)
    {
        lock (locker)
        {
            if (FindRunning(id) is { } running) downloadingMap.Remove(running);
            else if (!pauseMap.Remove(id, out running)) return;
            running.Stop();
        }
    }

    public static void Pause(int id)
    {
        lock (locker)
        {
            if (FindRunning(id) is not { } running) return;
            downloadingMap.Remove(running);
            pauseMap.Add(id, running);
            running.Pause();
        }
    }

    public static void Resume(int id)
    {
        lock (locker)
        {
            if (!pauseMap.Remove(id, out var paused)) return;
            downloadingMap.AddLast(paused);
            paused.Resume();
        }
    }

    /// <summary>Also takes it out of the queue.</summary>
    public static void Remove(int id)
    {
        lock (locker)
        {
            if (waitDownloadMap.TryGetValue(id, out var waiting)) TakeWaiting(waiting);
            else Stop(id);
        }
    }

    public static DownloadHandler? Get(int id)
    {
        lock (locker) return waitDownloadMap.GetValueOrDefault(id) ?? FindRunning(id) ?? pauseMap.GetValueOrDefault(id);
    }

    public static bool TryGetDownloadingHandler(int id, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out DownloadHandler? handler)
    {
        lock (locker) return (handler = FindRunning(id)) is not null;
    }

    /// <summary>Once a frame, in real seconds.</summary>
    public static void Tick(float deltaTime)
    {
        lock (locker)
        {
            SpeedLimit.Tick(deltaTime);
            for (var node = downloadingMap.First; node is not null;)
            {
                var next = node.Next;
                node.Value.Tick(deltaTime);
                node = next;
            }
            if (waitDownloads.First is { } first && downloadingMap.Count < ConccurrentCount)
            {
                TakeWaiting(first.Value);
                Start(first.Value);
            }
        }
        timeCache += deltaTime;
        if (timeCache >= 1)
        {
            timeCache = 0;
            OnSpeedChanged?.Invoke(Interlocked.Exchange(ref downloadedLengthCache, 0));
        }
        lock (mainthreadCallback)
        {
            while (mainthreadCallback.TryDequeue(out var action)) Run(action);
        }
    }

    /// <summary>Any thread.</summary>
    public static void OnReceiveData(long length) => Interlocked.Add(ref downloadedLengthCache, length);

    /// <summary>Ends all downloads, which report nothing more.</summary>
    public static void StopAll()
    {
        lock (locker)
        {
            foreach (var handler in (DownloadHandler[])[.. downloadingMap, .. pauseMap.Values]) handler.ForceStop();
            Forget();
        }
        Tick(0);
    }

    /// <summary>On the main thread at once, from others in the next frame.</summary>
    public static void MainThreadInvoke(Action action)
    {
        if (Environment.CurrentManagedThreadId == mainThreadId) Run(action);
        else MainThreadDelayInvoke(action);
    }

    public static void MainThreadDelayInvoke(Action action)
    {
        lock (mainthreadCallback) mainthreadCallback.Enqueue(action);
    }

    /// <summary>Whoever begins an attempt gets frames, whichever way it came to begin.</summary>
    internal static void EnterRunning(DownloadHandler handler)
    {
        lock (locker)
        {
            pauseMap.Remove(handler.Id);
            if (!downloadingMap.Contains(handler)) downloadingMap.AddLast(handler);
        }
    }

    private static Settings Begin()
    {
        Forget();
        lock (mainthreadCallback) mainthreadCallback.Clear();
        (timeCache, downloadedLengthCache, mainThreadId) = (0, 0, Environment.CurrentManagedThreadId);
        new Node("DownloadManager") { Persistent = true }.Add<Updater>();
        return new();
    }

    private static void Forget()
    {
        waitDownloads.Clear();
        waitDownloadMap.Clear();
        downloadingMap.Clear();
        pauseMap.Clear();
    }

    private static DownloadHandler? FindRunning(int id)
    {
        for (var node = downloadingMap.First; node is not null; node = node.Next)
            if (node.Value.Id == id) return node.Value;
        return null;
    }

    private static bool IsSame(DownloadHandler? known, DownloadHandler handler)
    {
        if (known is null) return false;
        return known == handler ? true : throw new InvalidOperationException("相同Id的任务已经存在");
    }

    private static void TakeWaiting(DownloadHandler handler)
    {
        waitDownloads.Remove(handler);
        waitDownloadMap.Remove(handler.Id);
    }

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

    private sealed class Settings
    {
        public uint ConccurrentCount = MostRunning;
        public SpeedLimiter SpeedLimit = new();
        public Action<long>? OnSpeedChanged;
    }

    [OwnContentOnly]
    private sealed class Updater : Component
    {
        protected override void OnUpdate() => Tick(Clock.RealDelta);

        protected override void OnDestroy() => StopAll();
    }
}
