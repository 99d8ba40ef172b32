/*
 * Checks that delayed calls follow the frame counter of the scene, which the tests move by hand
 * before they call OnUpdate.
 */
namespace Battle.Tests.World;

public sealed class DelayFrameRunTests
{
    private readonly BattleScene scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));

    /// <summary>
    /// Seconds become whole frames, rounded down: 0.17 is 5.1 frames, so it runs every 5. Below one
    /// frame the call runs at once, within AddSeconds. A count of 0 still runs once.
    /// </summary>
    [Theory]
    [InlineData(0.02, 1, new uint[] { 100 })]
    [InlineData(0.05, 1, new uint[] { 101 })]
    [InlineData(0.17, 3, new uint[] { 105, 110, 115 })]
    [InlineData(1.0, 0, new uint[] { 130 })]
    public void Runs_on_the_battles_clock(double seconds, int count, uint[] frames)
    {
        scene.Frame = 100;
        var run = new DelayFrameRun(scene);
        var seen = new List<uint>();
        run.AddSeconds(seconds, () => seen.Add(scene.Frame), count);
        for (scene.Frame = 101; scene.Frame < 200; scene.Frame++) run.OnUpdate();
        Assert.Equal(frames, seen);
    }

    [Fact]
    public void What_is_due_together_runs_newest_first_and_may_add_more()
    {
        var run = new DelayFrameRun(scene);
        var seen = "";
        run.AddFrame(1, () => seen += "a", 1);
        // The call added here is due one frame later, so c is missing from the result.
        run.AddFrame(1, () => { seen += "b"; run.AddFrame(1, () => seen += "c", 1); }, 1);
        scene.Frame++;
        run.OnUpdate();
        Assert.Equal("ba", seen);
    }
}
