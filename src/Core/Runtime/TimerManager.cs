namespace TamselCore;

/// <summary>The program's delayed and repeating callbacks. The application root updates them once a frame.</summary>
public static class TimerManager
{
    private static readonly QVList<Timer?> _timerList = new();
    private static IGetTime? _getTime;

    /// <summary>Sets the clock. A <see cref="SystemGetTime"/> updates the timers from a thread of its own until the next clock is set.</summary>
    public static void Init(IGetTime clock)
    {
        lock (_timerList)
        {
            _getTime = clock;
        }
        if (clock is SystemGetTime)
        {
            new Thread(() => RunWhile(clock)) { IsBackground = true, Name = "timers" }.Start();
        }
    }

    public static void AddTimer(float delay, CallBack? call, bool once, bool ignoreScale, int customParam)
    {
        lock (_timerList)
        {
            var timer = new Timer(delay, call, once, ignoreScale, customParam);
            timer.Reset(_getTime ?? throw new InvalidOperationException("TimerManager has no clock"));
            _timerList.Add(timer);
        }
    }

    public static void RemoveTimer(CallBack call) => Empty(timer => timer.Call == call);

    public static bool ContainsTimer(int customParam)
    {
        lock (_timerList)
        {
            return _timerList.IndexOf(timer => timer!.customParam == customParam) >= 0;
        }
    }

    public static void RemoveAllTimer(int customParam) => Empty(timer => timer.customParam == customParam);

    /// <summary>Fires each due timer once, the newest first.</summary>
    public static void Update()
    {
        lock (_timerList)
        {
            for (var i = _timerList.Size - 1; i >= 0; i--)
            {
                if (i >= _timerList.Size) continue;
                if (_timerList[i] is not { } timer) _timerList.RemoveAt(i);
                else if (_getTime is { } clock && timer.IsReset(clock))
                {
                    Fire(timer);
                    Rearm(i, clock);
                }
            }
        }
    }

    public static void Dispose()
    {
        lock (_timerList)
        {
            _timerList.Release();
        }
    }

    private static void Fire(Timer timer)
    {
        try
        {
            timer.Call?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Error(exception, "[TimerManager]timer failed: ", timer.Call?.Method.Name);
        }
    }

    private static void Rearm(int index, IGetTime clock)
    {
        if (index >= _timerList.Size || _timerList[index] is not { } timer) return;
        if (timer.Once)
        {
            _timerList[index] = null;
            return;
        }
        timer.Reset(clock);
    }

    // Slots are only emptied, so that a running update keeps its place.
    private static void Empty(Predicate<Timer> isMeant)
    {
        lock (_timerList)
        {
            for (var i = 0; i < _timerList.Size; i++)
            {
                if (_timerList[i] is { } timer && isMeant(timer)) _timerList[i] = null;
            }
        }
    }

    private static void RunWhile(IGetTime clock)
    {
        while (true)
        {
            Thread.Sleep(1);
            lock (_timerList)
            {
                if (_getTime != clock) return;
                Update();
            }
        }
    }
}
