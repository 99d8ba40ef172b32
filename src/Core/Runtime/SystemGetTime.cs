namespace TamselCore;

/// <summary>A clock for use without the engine.</summary>
public class SystemGetTime : IGetTime
{
    private readonly long _startTime = TimeKit.CurrentTimeMillis();

    public float GetTime() => GetUnscaledTime();

    public float GetUnscaledTime() => (TimeKit.CurrentTimeMillis() - _startTime) / 1000f;
}
