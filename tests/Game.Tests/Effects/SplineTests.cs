/*
 * Checks Spline and the two ways to travel on it: its own walk routines and the SplineAnimation
 * component with keys along the way. The geometry tests compare lengths and parameters directly,
 * while the travel tests run frames in a TestWorld and look at positions, callbacks and the order
 * of keys. Straight is one curve of length 3 with even spacing, so progress times 3 is the x
 * position. Times are worked out at 30 frames a second.
 */
using FrameWork.module;

namespace Game.Tests.Effects;

public sealed class SplineTests : IDisposable
{
    private static readonly Vector3[] Straight = [new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0)];
    /// <summary>
    /// Seven points make two curves that share the knot at index 3. The handles 2 and 4 lie evenly
    /// about it, so the bend begins without a kink.
    /// </summary>
    private static readonly Vector3[] Bent = [.. Straight, new(4, 0, 0), new(6, 0, 3), new(6, 0, 6)];

    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Places_and_lengths_lead_to_each_other(float samplesDistance)
    {
        var way = Spline.Create(Bent);
        way.samplesDistance = samplesDistance;
        Assert.Equal(way._CurveLength(0) + way._CurveLength(1), way.length, 1e-4f);
        // Goes from length to parameter and back. The exact search must return to the same length,
        // while the approximate one, which depends on the samples, may be 0.02 off.
        for (var s = 0f; s <= way.length; s += 0.37f)
        {
            var t = way.GetArcLengthParameter(s, 0.0001f);
            Assert.Equal(s, way.GetArcLength(0, t), 1e-3f);
            Assert.Equal(t, way.GetArcLengthParameterApproximate(s), 0.02f);
        }
        // Cuts out the piece from length 1 to the end; as the first curve is straight, it starts
        // at (1, 0, 0).
        var part = way.GetSubdivision(1, way.length);
        Assert.True(Vector3.Distance(new(1, 0, 0), part[0]) < 1e-3f && Vector3.Distance(new(6, 0, 6), part[3]) < 1e-3f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_speed_is_even_across_knots_and_from_a_knot_without_handles(int direction)
    {
        // The first handle lies on its knot, so the curve's derivative is zero there and a step
        // worked out from it alone would not get away. The whole way is 9 long.
        Vector3[] points = [new(0, 0, 0), new(0, 0, 0), new(2, 0, 0), new(3, 0, 0), new(5, 0, 0), new(7, 0, 0), new(9, 0, 0)];
        var way = Spline.Create(points);
        var t = direction > 0 ? 0f : 1f;
        var steps = 0;
        // t starts at an end, 0 or 1, so the check on steps lets the loop begin. Speed 3 for 1/30
        // second is 0.1 a step, which makes about 90 steps for a length of 9.
        for (var left = way.length; t is > 0 and < 1 || steps == 0; steps++)
        {
            t = way.GetProgressAtSpeed(t, 3, 1 / 30f, direction);
            left -= 0.1f;
            Assert.Equal(Math.Max(left, 0), direction > 0 ? way.GetArcLength(t, 1) : way.GetArcLength(0, t), 0.35f);
        }
        Assert.InRange(steps, 86, 95);
    }

    [Fact]
    public void Editing_keeps_shape_and_modes()
    {
        var way = Spline.Create(Bent);
        var length = way.length;
        // Splits a curve in two: one curve more, but the same shape and therefore the same length.
        way.AddPoint(3);
        Assert.Equal(3, way.curveCount);
        Assert.Equal(length, way.length, 1e-2f);
        way.SetControlPointMode(3, BezierControlPointMode.Smooth);
        way.SetControlPoint(2, new(2, 1, 0));
        // In Smooth mode the opposite handle is mirrored at the knot. The knot is read back here
        // instead of being written as a number.
        Assert.Equal(way.GetControlPoint(3) * 2 - new Vector3(2, 1, 0), way.GetControlPoint(4));
        way.DeletePoint(6);
        Assert.Equal(2, way.curveCount);

        way.Reset();
        // Index -1 adds a curve at the end, which gives points 4 to 6.
        way.AddPoint(-1);
        Assert.Equal((new Vector3(5, 2, 2), new Vector3(7, 2, 2)), (way.GetControlPoint(4), way.GetControlPoint(6)));
        way.loop = true;
        // In a loop the first and last points are one place, so moving point 0 has to move point
        // 6.
        way.SetControlPoint(0, new(0, 5, 0));
        Assert.Equal(way.GetControlPoint(0), way.GetControlPoint(6));

        var copy = Spline.Create();
        copy.ImportData_StringList(way.toStringList());
        // Four numbers don't make up whole points, so this import has to leave the earlier one
        // standing.
        copy.ImportData_StringList("1,2,3,4");
        Assert.Equal(way.toJsonString(), copy.toJsonString());
        Assert.StartsWith("{\"points\":[{\"x\":\"0\",\"y\":\"5\",\"z\":\"0\"},{", copy.toJsonString());
    }

    [Fact]
    public void A_walk_takes_its_time_and_turns_at_the_end()
    {
        var way = Spline.Create(Straight);
        var walker = new Node("walker");
        var ends = 0;
        way.StartRoutine(way.WalkDuration(0, 1, 2, walker.Transform, completeFunction: () => ends++));
        // The walk lasts 2 seconds, or 60 frames: at 58 it is near x = 2.9 and has not reported
        // its end, at 64 it has, once.
        world.RunFrames(58);
        Assert.Equal((0, true), (ends, walker.Transform.Position.X > 2.7f));
        world.RunFrames(6);
        Assert.Equal(1, ends);

        way.StartRoutine(way.WalkAtSpeed(0, 1, 3, walker.Transform, SplineWalkerMode.PingPong));
        // 50 frames at speed 3 cover 5 units: 3 out and 2 back, which leaves the walker at x = 1.
        world.RunFrames(50);
        Assert.Equal(1, walker.Transform.Position.X, 0.3f);
        // A step is about 33 units, or 11 laps in one frame. The walk has to cope with steps far
        // longer than the way.
        way.StartRoutine(way.WalkAtSpeed(0, 1, 1000, walker.Transform, SplineWalkerMode.Loop));
        world.RunFrames(3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_lap_has_its_own_keys(bool reverse)
    {
        var mover = new Node("mover").Add<SplineAnimation>();
        var told = new List<string>();
        mover.onSplineAnimKeyInfo = (_, info) => told.Add(info.animationName);
        foreach (var (place, name) in new[] { (0f, "a"), (0.5f, "b"), (0.999f, "c") }) mover.AddKey(place, new(name, default, 0));
        // With the last argument true the number before it is a time, so a lap takes 1 second. The
        // 94 frames hold three laps.
        mover.Play(Spline.Create(Straight), SplineWalkerMode.Loop, default, reverse, false, false, 1, true);
        for (var i = 0; i < 94; i++)
        {
            world.RunFrames();
            Assert.InRange(mover.Progress, 0, 1);
        }
        // A fourth lap may have begun by now, so just the first nine keys are compared.
        Assert.Equal(string.Concat(Enumerable.Repeat(reverse ? "cba" : "abc", 3)), string.Concat(told)[..9]);
    }

    /// <summary>A key that has just been met isn't met again at once.</summary>
    [Fact]
    public void On_the_way_back_keys_are_met_at_their_places()
    {
        var mover = new Node("mover").Add<SplineAnimation>();
        var told = new List<string>();
        mover.onSplineAnimKeyInfo = (node, info) =>
        {
            told.Add(info.animationName);
            // A frame moves 0.1 units, so a key may be told up to one step beside its place.
            // keyList and InfoList run in parallel, with one index for both.
            Assert.Equal(mover.keyList[mover.InfoList.IndexOf(info)] * 3, node.Transform.Position.X, 0.11f);
        };
        foreach (var (place, name) in new[] { (0.25f, "a"), (0.5f, "b"), (0.75f, "c") }) mover.AddKey(place, new(name, default, 0));
        mover.Play(Spline.Create(Straight), SplineWalkerMode.PingPong, default, false, false, false, 3);
        // Each leg takes 30 frames. The legs give abc, ba, bc and ba, since the key last met is
        // skipped after a turn; the final a comes at about frame 113.
        world.RunFrames(115);
        Assert.Equal("abcbabcba", string.Concat(told));
    }

    [Fact]
    public void New_points_count_at_once_also_for_who_is_on_the_way()
    {
        var way = Spline.Create(Straight);
        var mover = new Node("mover").Add<SplineAnimation>();
        mover.Play(way, SplineWalkerMode.Loop, default, false, false, false, 3);
        world.RunFrames(5);
        // The new points have lengths other than the one before, so a length kept from earlier
        // would show. The mover stays under way throughout and must not cause an error.
        var changes = new (Action Change, float Length)[]
        {
            (() => way.init([.. Straight, new(4, 0, 0), new(5, 0, 0), new(9, 0, 0)]), 9), (() => way.ImportData_StringList("0,0,0,2,0,0,4,0,0,6,0,0"), 6), (way.Reset, 3),
        };
        foreach (var (change, length) in changes)
        {
            change();
            world.RunFrames(5);
            Assert.Equal(length, way.length, 1e-3f);
        }
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Keys_hold_the_movement_and_tell_of_it()
    {
        var mover = new Node("mover").Add<SplineAnimation>();
        var told = new List<string>();
        mover.onSplineAnimKeyInfo = (_, info) => told.Add(info.animationName);
        mover.AddKey(0.25f, new("look", default, 1));
        mover.AddKey(0.75f, new("jump", default, 1));
        // Shares its place with "jump" and must not take effect: its hold of 9 seconds would go
        // far past the frames below.
        mover.AddKey(0.75f, new("never", default, 9));
        foreach (var (reverse, expected) in new[] { (false, "look jump"), (true, "jump look") })
        {
            Node? ended = null;
            told.Clear();
            mover.Play(Spline.Create(Straight), SplineWalkerMode.Once, Vector3.UnitY, reverse, false, false, 3, true, node => ended = node);
            // 3 seconds of way and two holds of 1 second make 150 frames, so the end lies between
            // 140 and 160.
            world.RunFrames(140);
            Assert.Null(ended);
            world.RunFrames(20);
            Assert.Equal((mover.Node, expected), (ended, string.Join(' ', told)));
            // The offset of one unit upwards stays on top of the spline's position, hence y = 1 at
            // either end.
            Assert.Equal(new Vector3(reverse ? 0 : 3, 1, 0), mover.Transform.Position);
        }
    }
}
