namespace Battle.Tests.World;

public sealed class SteadyFrameTests
{
    [Fact]
    public void A_frame_in_which_nobody_casts_allocates_nothing()
    {
        var scene = Fights.Started(Fights.Of(902, [Fights.Team(1, 1, 1, 1, 1)], [Fights.Team(1, 1, 1, 1, 1)])).RunFrames(300);
        var before = GC.GetAllocatedBytesForCurrentThread();
        scene.RunFrames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
