namespace VantaSpace;

/// <summary>Runs actions in order, one each interval of real time; the first one at once.</summary>
public sealed class SerialExecute(float interval)
{
    private readonly Queue<Action> _tasks = new();
    private Routine? _timer;

    public void Execute(Action action)
    {
        var isIdle = _timer is null;
        if (isIdle) _timer = RealTimer.Start(interval, true, Action_);
        _tasks.Enqueue(action);
        if (isIdle) Action_();
    }

    /// <summary>Gives how many were still waiting.</summary>
    public int Cancel()
    {
        StopTimer();
        var count = _tasks.Count;
        _tasks.Clear();
        return count;
    }

    private void Action_()
    {
        if (_tasks.TryDequeue(out var action)) action();
        else StopTimer();
    }

    private void StopTimer()
    {
        RealTimer.Cancel(_timer);
        _timer = null;
    }
}
