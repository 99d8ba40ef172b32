using System.Diagnostics;

namespace Engine.Assets;

internal interface IPendingLoad
{
    bool IsDone { get; }

    /// <summary>Does one piece of the work; false when nothing is ready.</summary>
    bool Advance();
}

/// <summary>The loads that are under way. What pool threads have read is made into objects here, a few each frame.</summary>
internal static class PendingLoads
{
    private static readonly TimeSpan FrameBudget = TimeSpan.FromMilliseconds(4), CoveredBudget = TimeSpan.FromMilliseconds(25);
    private static readonly List<IPendingLoad> Running = [];

    public static bool HasWork => Running.Count > 0;

    public static void Add(IPendingLoad load) => Running.Add(load);

    public static void Reset() => Running.Clear();

    /// <summary>At least one piece a frame, then as many as fit into the budget.</summary>
    public static void Advance()
    {
        if (Running.Count == 0) return;
        var budget = LoadingCover.IsUp ? CoveredBudget : FrameBudget;
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Running.Count; i++)
        {
            while (Running[i].Advance())
                if (Stopwatch.GetElapsedTime(start) >= budget) return;
        }
        Running.RemoveAll(static l => l.IsDone);
    }
}
