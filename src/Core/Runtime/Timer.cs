namespace TamselCore;

/// <summary>One delayed or repeating callback of the <see cref="TimerManager"/>.</summary>
public class Timer(float delay, CallBack? call, bool once, bool ignoreScale, int customParam)
{
    private float _endTime;

    public CallBack? Call => call;

    public float Delay => delay;

    public bool Once => once;

    public bool IgnoreScale => ignoreScale;

    public int customParam { get; } = customParam;

    public void Reset(IGetTime clock) => _endTime = Now(clock) + delay;

    /// <summary>Whether the timer is due.</summary>
    public bool IsReset(IGetTime clock) => _endTime <= Now(clock);

    private float Now(IGetTime clock) => ignoreScale ? clock.GetUnscaledTime() : clock.GetTime();
}
