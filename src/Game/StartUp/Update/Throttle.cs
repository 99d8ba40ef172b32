namespace VantaSpace;

/// <summary>Drops calls that come too soon after the one before, also after a dropped one.</summary>
public sealed class Throttle(float delay)
{
    private float _last;

    public void Execute(Action action)
    {
        var now = (float)Clock.RealNow;
        var isDue = now - _last > delay;
        _last = now;
        if (isDue) action();
    }
}
