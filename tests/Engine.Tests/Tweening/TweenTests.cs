/*
 * Checks tweens by running frames of 1/30 s and looking at the value they move. The first frame a
 * tween takes part in shows its start, so 16 frames stand for half a second and 31 for a whole
 * one. Most tests begin with ToTen, which moves value to 10 on behalf of target and counts
 * completions.
 */
namespace Engine.Tests.Tweening;

public sealed class TweenTests : IDisposable
{
    private readonly TestWorld world = new();
    /// <summary>
    /// Needs the running world, so it has to stay below it: field initializers run from top to
    /// bottom.
    /// </summary>
    private readonly Transform target = new Node("Target").Transform;
    private float value;
    private int completions;

    public void Dispose() => world.Dispose();

    private Tween ToTen(float seconds = 1) =>
        Tweens.To(target, () => value, v => value = v, 10, seconds).OnComplete(() => completions++);

    [Theory]
    [InlineData(Ease.Linear, 5)]
    [InlineData(Ease.QuadOut, 7.5f)]
    [InlineData(Ease.CubicOut, 8.75f)]
    public void Half_time_depends_on_the_ease(Ease ease, float expected)
    {
        // At half time QuadOut gives 1 - 0.5 * 0.5 = 0.75 and CubicOut 1 - 0.125 = 0.875 of the
        // way.
        var tween = ToTen().Eased(ease);
        Assert.Equal(0, value);
        world.RunFrames(16);
        Assert.Equal(expected, value, 1e-3f);
        world.RunFrames(15);
        Assert.Equal((10, 1, true), (value, completions, tween.IsDone));
    }

    /// <summary>
    /// Each case acts at half time, where the default ease has reached 7.5. In the first, the older
    /// tween still takes one step, to 10 * (1 - (14/30)^2) = 7.822, before the new one begins and
    /// destroys the target of both.
    /// </summary>
    public static TheoryData<string, Action<TweenTests>, float, int> Ends => new()
    {
        { "destroyed as it begins", t => t.ToTen().OnPlay(t.target.Node.DestroyNow), 7.822f, 0 },
        { "killed", t => Tweens.Kill(t.target), 7.5f, 0 },
        { "killed by node", t => Tweens.Kill(t.target.Node), 7.5f, 0 },
        { "killed with completion", t => Tweens.Kill(t.target.Node, true), 10, 1 },
        { "destroyed", t => t.target.Node.DestroyNow(), 7.5f, 0 },
        { "paused", t => Tweens.Pause(t.target), 7.5f, 0 },
        { "deactivated", t => t.target.Node.Active = false, 10, 1 },
        { "another target killed", t => Tweens.Kill(new Node()), 10, 1 },
    };

    /// <summary>
    /// The cases hold delegates, which cannot be serialized, so they are not listed one by one
    /// beforehand.
    /// </summary>
    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Ends))]
    public void An_early_end_leaves_the_value_or_completes_it(string what, Action<TweenTests> act, float expected, int callbacks)
    {
        ToTen();
        world.RunFrames(16);
        act(this);
        world.RunFrames(30);
        Assert.True((MathF.Round(value, 3), completions) == (expected, callbacks), $"{what}: {value}, {completions}");
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void No_duration_is_done_in_the_next_pass_and_a_delay_comes_first()
    {
        ToTen(0);
        Assert.Equal(0, value);
        world.RunFrames(1);
        Assert.Equal((10, 1), (value, completions));

        value = 0;
        var played = 0;
        ToTen().Delayed(0.5f).Eased(Ease.Linear).OnPlay(() => played = Clock.Frame);
        world.RunFrames(1);
        // Changed during the delay, to show that the start value is read only when the tween
        // begins.
        value = 4;
        world.RunFrames(15);
        // One frame before, then 1 + 15 here: the delay of 0.5 s ends in frame 17. Half a second
        // later the value is 4 + 6 * 0.5 = 7.
        Assert.Equal((4, 17), (value, played));
        world.RunFrames(15);
        Assert.Equal(7, value, 1e-3f);
    }

    /// <summary>
    /// The curve's last key decides the end, so the tween completes at 0 and not at its goal of 10.
    /// </summary>
    [Fact]
    public void A_curve_may_lead_there_and_back()
    {
        ToTen().Eased(new Curve(new CurveKey(0, 0), new CurveKey(0.5f, 1), new CurveKey(1, 0)));
        world.RunFrames(16);
        Assert.Equal(10, value, 1e-3f);
        world.RunFrames(16);
        Assert.Equal((0, 1), (value, completions));
    }

    [Fact]
    public void Real_time_ignores_the_scale()
    {
        Clock.Scale = 0;
        ToTen().InRealTime();
        world.RunFrames(31);
        Assert.Equal(10, value);
    }

    [Fact]
    public void A_path_runs_at_even_speed_through_all_points()
    {
        target.Path([new(0, 0, 0), new(1, 0, 0), new(1, 0, 1)], 1).Eased(Ease.Linear);
        var places = new List<Vector3>();
        // Exactly 31 frames: one more would leave the target at its end, and the smallest step,
        // the divisor below, would be zero.
        for (var i = 0; i < 31; i++)
        {
            world.RunFrames(1);
            places.Add(target.Position);
        }
        Assert.Equal(new(1, 0, 1), places[^1]);
        Assert.Contains(places, p => Vector3.Distance(p, new(1, 0, 0)) < 0.05f);
        var steps = places.Zip(places.Skip(1), Vector3.Distance).ToList();
        Assert.InRange(steps.Max() / steps.Min(), 1, 1.05f);
    }

    [Fact]
    public void A_shake_keeps_to_its_axis_and_strength_and_ends_where_it_began()
    {
        target.LocalPosition = new(1, 2, 3);
        target.Shake(new(0, 5, 0), 1, 10);
        float low = 0, high = 0;
        for (var i = 0; i < 31; i++)
        {
            world.RunFrames(1);
            var way = target.LocalPosition - new Vector3(1, 2, 3);
            // The strength is zero on X and Z, so these must not move at all.
            Assert.Equal((0, 0), (way.X, way.Z));
            low = Math.Min(low, way.Y);
            high = Math.Max(high, way.Y);
        }
        // Both bounds exclude zero, so the shake has to swing to either side and stay within its
        // strength of 5.
        Assert.InRange(low, -5, -0.01f);
        Assert.InRange(high, 0.01f, 5);
        Assert.Equal(new(1, 2, 3), target.LocalPosition);
    }

    [Fact]
    public void Turns_take_the_shorter_way()
    {
        target.LocalEuler = new(0, 350, 0);
        target.LocalRotate(new(0, 30, 0), 1).Eased(Ease.Linear);
        world.RunFrames(16);
        // From 350 to 30 it is 40 degrees through 0, so halfway is 10; the long way round would
        // give 190.
        Near.Equal(new(0, 10, 0), target.LocalEuler, 0.01f);
    }
}
