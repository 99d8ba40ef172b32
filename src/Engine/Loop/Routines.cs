/*
 * Holds the started routines and resumes those whose wait fits the current pass. Start runs the
 * first stretch at once; Resume does the rest. Stopped or finished routines stay listed until the
 * EndOfFrame pass removes them.
 */
using System.Collections;

namespace Engine.Loop;

/// <summary>All routines that wait, in the order in which they were started.</summary>
internal static class Routines
{
    private static readonly List<Routine> Running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Node.IsActiveNow || owner.IsEnding)
        {
            GameConsole.Error($"{owner.GetType().Name} cannot start a routine on {Boundary.PathOf(owner)}: the node is inactive", owner);
            // The caller gets a routine that is already done, so waiting for it does not block.
            routine.Stop();
            return routine;
        }
        // Listed before it first runs, so that StopOf finds it even when called from its own first
        // stretch.
        Running.Add(routine);
        routine.GoOn();
        return routine;
    }

    public static IEnumerator After(float seconds, Action call)
    {
        yield return Wait.Seconds(seconds);
        call();
    }

    public static void Resume(WaitKind pass)
    {
        // Routines started during the pass are added behind this count and are not resumed in it.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            if (Running[i].IsReady(pass)) Running[i].GoOn();
        }
        if (pass == WaitKind.EndOfFrame) Running.RemoveAll(static r => r.IsDone);
    }

    public static void StopOf(Component owner)
    {
        for (var i = 0; i < Running.Count; i++)
        {
            if (ReferenceEquals(Running[i].Owner, owner)) Running[i].Stop();
        }
    }

    public static void StopOf(Node node)
    {
        for (var i = 0; i < Running.Count; i++)
        {
            if (ReferenceEquals(Running[i].Owner.NodeOrNull, node)) Running[i].Stop();
        }
    }

    public static void Clear() => Running.Clear();
}
