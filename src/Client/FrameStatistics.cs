using System.Diagnostics;

namespace Client;

/// <summary>Counts frames and finds the one that took longest to make.</summary>
internal sealed class FrameStatistics
{
    private readonly long start = Stopwatch.GetTimestamp();
    private long frameStart;
    private TimeSpan slowest;
    private int slowestFrame;
    private int frames;
    private TimeSpan total;

    public void Begin() => frameStart = Stopwatch.GetTimestamp();

    public void End()
    {
        frames++;
        var length = Stopwatch.GetElapsedTime(frameStart);
        total += length;
        if (length <= slowest) return;
        slowest = length;
        slowestFrame = frames;
    }

    public override string ToString()
    {
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        return $"{frames} frames in {seconds:0.0} s, {frames / seconds:0.0} updates a second, "
            + $"{total.TotalMilliseconds / Math.Max(1, frames):0.0} ms each, slowest frame {slowest.TotalMilliseconds:0.0} ms (number {slowestFrame})";
    }
}
