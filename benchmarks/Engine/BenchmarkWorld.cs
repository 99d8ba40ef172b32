/*
 * Runs the frame loop on a clock that only RunFrame moves, so game time depends on the number of
 * frames and not on the machine.
 */
namespace Benchmarks.Engine;

/// <summary>A world whose frames last 1/30 s however fast they run.</summary>
internal static class BenchmarkWorld
{
    private static readonly HandClock Time = new();

    public static void Start() => Start(new() { PersistentFolder = Path.GetTempPath(), DataFolder = Path.GetTempPath() });

    public static void Start(StartSettings settings) => FrameLoop.Start(new HeadlessWindow(), settings with { Time = Time });

    public static void RunFrame()
    {
        // Whole-number division makes it 333,333 ticks; the clock moves first, so the frame sees
        // the new time.
        Time.Now += TimeSpan.TicksPerSecond / 30;
        FrameLoop.RunFrame();
    }

    private sealed class HandClock : TimeProvider
    {
        public long Now;
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => Now;
    }
}
