using System.Diagnostics;

namespace Engine.Desktop.Tests;

/// <summary>For what devices do by the clock on the wall. A failure counts only if the machine kept up meanwhile.</summary>
internal static class RealTime
{
    private const int MostTries = 8;
    private const double LongestPause = 0.03;

    public static void Measure(Action test, Action beginAnew)
    {
        for (var attempt = 1; ; attempt++)
        {
            double longest = 0;
            var isOver = false;
            var watch = new Thread(() =>
            {
                while (!Volatile.Read(ref isOver))
                {
                    var start = Stopwatch.GetTimestamp();
                    Thread.Sleep(2);
                    longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalSeconds);
                }
            });
            watch.Start();
            Exception? failure = null;
            try
            {
                test();
            }
            catch (Exception e)
            {
                failure = e;
            }
            Volatile.Write(ref isOver, true);
            watch.Join();
            if (failure is null) return;
            if (longest < LongestPause || attempt == MostTries) throw new InvalidOperationException($"Failed at try {attempt}, with pauses up to {longest * 1000:0} ms: {failure.Message}", failure);
            beginAnew();
        }
    }
}
