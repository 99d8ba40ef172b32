namespace Engine.Loop;

/// <summary>What a routine yields to go on later. Waits hold no state and can be kept.</summary>
public sealed class Wait
{
    private Wait(WaitKind kind, float length = 0)
    {
        Kind = kind;
        Length = length;
    }

    /// <summary>After the hooks and triggers of the next fixed step.</summary>
    public static Wait FixedStep { get; } = new(WaitKind.FixedStep);

    /// <summary>With the whole picture of this frame drawn.</summary>
    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal float Length { get; }

    /// <summary>Game time; the next frame at the earliest.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.GameTime, seconds);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealTime, seconds);
}
