/*
 * Holds objects in two lists: Due for the coming Run, Later with the game time at which they fall
 * due. Run first moves what is due from Later to Due, then destroys in order.
 */
namespace Engine.Objects;

/// <summary>Objects that wait for the end of their frame, in the order of the calls.</summary>
internal static class Destruction
{
    private static readonly List<EngineObject> Due = [];
    private static readonly List<(EngineObject Target, double Time)> Later = [];

    public static void Add(EngineObject target)
    {
        if (!target.IsGone) Due.Add(target);
    }

    public static void Add(EngineObject target, float afterSeconds)
    {
        // Written as a negation so that NaN, like zero and below, means this frame.
        if (!(afterSeconds > 0)) Add(target);
        else if (!target.IsGone) Later.Add((target, Clock.Now + afterSeconds));
    }

    public static void Run()
    {
        if (Later.Count > 0) CollectLater();
        // Count is read anew each time, so what a hook adds is still destroyed in this run.
        for (var i = 0; i < Due.Count; i++) Boundary.Call(Due[i], nameof(EngineObject.DestroyNow), static target => target.DestroyNow());
        Due.Clear();
    }

    public static void Clear()
    {
        Due.Clear();
        Later.Clear();
    }

    private static void CollectLater()
    {
        // Entries that stay move forward in place and keep their order.
        var kept = 0;
        for (var i = 0; i < Later.Count; i++)
        {
            var entry = Later[i];
            if (entry.Target.IsGone) continue;
            if (entry.Time <= Clock.Now + Clock.Tolerance) Due.Add(entry.Target);
            else Later[kept++] = entry;
        }
        Later.RemoveRange(kept, Later.Count - kept);
    }
}
