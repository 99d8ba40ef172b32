/*
 * Calls a step on each member in the order of joining, with exceptions reported per member. Leave
 * only blanks the slot, so members can leave during Run without shifting the indexes; Run removes
 * the gaps after its loop.
 */
namespace Engine.Loop;

/// <summary>The running components of one kind, stepped by their engine area. Those who join within a step wait for the next.</summary>
internal sealed class RunningSet<T>(string hook, Action<T> step) where T : Component
{
    private readonly List<T?> members = [];
    private bool hasGaps;

    public void Join(T member) => members.Add(member);

    public void Leave(T member)
    {
        for (var i = members.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(members[i], member)) continue;
            members[i] = null;
            hasGaps = true;
            return;
        }
    }

    public void Run() => Run(step);

    public void Run(Action<T> call)
    {
        for (int i = 0, count = members.Count; i < count; i++)
        {
            // Read afresh at each index, so a member that left earlier in this run is skipped.
            if (members[i] is not { } member) continue;
            try
            {
                call(member);
            }
            catch (Exception e)
            {
                Boundary.Report(member, hook, e);
            }
        }
        if (hasGaps) members.RemoveAll(static member => member is null);
        hasGaps = false;
    }

    public void Clear() => members.Clear();
}
