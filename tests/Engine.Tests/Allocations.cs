namespace Engine.Tests;

public static class Allocations
{
    /// <summary>The bytes of the cheapest of several runs: the runtime itself now and then allocates beside them.</summary>
    public static long Least(Action run) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        run();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
