namespace Engine.Loop;

/// <summary>The time of the game. Scaled unless a name says "real".</summary>
public static class Clock
{
    public const float FixedStep = 1f / 30;

    /// <summary>How exactly waits are met, in seconds.</summary>
    internal const double Tolerance = 1e-4;

    private const double StepLength = 1.0 / 30;
    private const int MostSteps = 8;
    private const float SmoothShare = 0.2f;

    private static TimeProvider provider = TimeProvider.System;
    private static long startStamp = TimeProvider.System.GetTimestamp();
    private static double lastReal;
    private static double carried;
    private static double gameTime;
    private static double dueTime;
    private static float frameDelta;
    private static int targetRate = 30;
    private static float scale = 1;

    /// <summary>Updates a second, 10..240.</summary>
    public static int TargetRate
    {
        get => targetRate;
        set => targetRate = Math.Clamp(value, 10, 240);
    }

    /// <summary>How fast game time runs, 0..100; counts from the next frame.</summary>
    public static float Scale
    {
        get => scale;
        set => scale = float.IsNaN(value) ? scale : Math.Clamp(value, 0, 100);
    }

    /// <summary>Game seconds of this frame, or of a fixed step inside one.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    public static float SmoothDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real seconds since the start, read at the call; any thread.</summary>
    public static double RealNow => provider.GetElapsedTime(startStamp).TotalSeconds;

    /// <summary>1 in the first frame.</summary>
    public static int Frame { get; private set; }

    /// <summary>Real seconds that frames have counted; unlike <see cref="RealNow"/> it stands still within a frame.</summary>
    internal static double FrameRealNow { get; private set; }

    internal static double Period => 1.0 / targetRate;

    internal static void Start(TimeProvider time)
    {
        provider = time;
        startStamp = time.GetTimestamp();
        lastReal = carried = gameTime = dueTime = 0;
        targetRate = 30;
        scale = 1;
        frameDelta = Delta = RealDelta = 0;
        SmoothDelta = FixedStep;
        Now = FrameRealNow = 0;
        Frame = 0;
    }

    internal static void BeginFrame()
    {
        Frame++;
        var real = RealNow;
        var measured = Frame == 1 ? Period : real - lastReal;
        lastReal = real;
        var counted = Even(measured + carried);
        FrameRealNow += counted;

        var realDelta = Math.Min(counted, MostSteps * StepLength);
        var delta = realDelta * scale;
        RealDelta = (float)realDelta;
        frameDelta = Delta = (float)delta;
        SmoothDelta += (Delta - SmoothDelta) * SmoothShare;
        Now = gameTime += delta;
        dueTime += delta;
    }

    /// <summary>Counts a frame of nearly whole periods as exactly these; the rest is carried over.</summary>
    private static double Even(double measured)
    {
        var periods = Math.Round(measured / Period);
        var difference = measured - periods * Period;
        if (periods < 1 || Math.Abs(difference) > Period / 4)
        {
            carried = 0;
            return Math.Max(0, measured);
        }
        carried = difference;
        return periods * Period;
    }

    /// <summary>Takes the next fixed step out of the time that is due.</summary>
    internal static bool NextStep(int done)
    {
        if (dueTime < StepLength - Tolerance) return false;
        if (done == MostSteps)
        {
            dueTime = 0;
            return false;
        }
        dueTime = Math.Max(0, dueTime - StepLength);
        Delta = FixedStep;
        Now = gameTime - dueTime;
        return true;
    }

    internal static void EndSteps()
    {
        Delta = frameDelta;
        Now = gameTime;
    }
}
