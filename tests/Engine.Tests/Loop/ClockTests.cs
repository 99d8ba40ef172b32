/*
 * Checks how measured frame time becomes scaled time and fixed steps of 1/30 s. The constructor
 * hooks a Recorder that counts fixed steps; each test then runs frames of a chosen length and
 * compares that count with the clock.
 */
namespace Engine.Tests.Loop;

public sealed class ClockTests : IDisposable
{
    private readonly TestWorld world = new();
    private readonly Recorder recorder = new Node().Add<Recorder>();
    private int steps;

    public ClockTests() => recorder.On = (_, hook) => steps += hook == "fixed" ? 1 : 0;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 15)]
    [InlineData(1, 30)]
    [InlineData(2, 60)]
    [InlineData(5, 150)]
    public void Fixed_steps_follow_the_scale(float scale, int expected)
    {
        // 30 frames are one real second, so scale 0.5 gives 0.5 s of game time and 15 steps, while
        // RealNow still reaches 1.
        Clock.Scale = scale;
        world.RunFrames(30);
        Assert.Equal(expected, steps);
        Assert.Equal(scale, Clock.Now, 1e-3);
        Assert.Equal(1, Clock.RealNow, 1e-3);
    }

    [Fact]
    public void An_uneven_machine_still_gets_one_step_a_frame()
    {
        world.RunFrames(1);
        // Lengths near 33.3 ms count as one whole step. By plain adding up, the first 31 ms would
        // be too short for a step.
        foreach (var milliseconds in new[] { 31, 36, 33, 34, 32, 35, 31, 34 })
        {
            steps = 0;
            world.RunFrames(1, milliseconds / 1000.0);
            Assert.Equal(1, steps);
            Assert.Equal(Clock.FixedStep, Clock.Delta);
        }
    }

    [Fact]
    public void A_stall_is_caught_up_with_eight_steps_at_most()
    {
        world.RunFrames(1);
        steps = 0;
        // Two seconds would be 60 steps. Eight are run and the rest is dropped, for the next frame
        // adds just one, giving 9.
        world.RunFrames(1, 2);
        Assert.Equal(8, steps);
        Assert.Equal(8 / 30f, Clock.RealDelta, 1e-4f);
        world.RunFrames(1);
        Assert.Equal(9, steps);
    }

    [Fact]
    public void Inside_a_fixed_step_the_clock_shows_that_step()
    {
        var times = new List<(double, float)>();
        // Times are noted in units of 1/30 s. At scale 2 a frame has two fixed steps, each with a
        // delta of 1, and then an update at the second step's time with a delta of 2.
        recorder.On = (_, hook) => { if (hook is "fixed" or "update") times.Add((Math.Round(Clock.Now * 30, 3), MathF.Round(Clock.Delta * 30, 3))); };
        Clock.Scale = 2;
        world.RunFrames(2);
        Assert.Equal([(1, 1), (2, 1), (2, 2), (3, 1), (4, 1), (4, 2)], times);
    }
}
