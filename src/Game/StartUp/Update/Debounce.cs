namespace VantaSpace;

/// <summary>
/// Of a burst of calls only the last one runs, a delay after it; on demand the first one too, at once. All objects share one
/// pending call.
/// </summary>
public sealed class Debounce(bool executeFirst)
{
    private static Routine? _timer;
    private static bool _block;

    public void Execute(Action action, float delay)
    {
        var runsNow = executeFirst && !_block;
        RealTimer.Cancel(_timer);
        _block = true;
        _timer = RealTimer.Start(delay, false, () =>
        {
            _timer = null;
            _block = false;
            if (!runsNow) action();
        });
        if (runsNow) action();
    }
}
