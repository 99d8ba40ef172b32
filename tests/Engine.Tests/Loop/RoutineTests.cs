/*
 * Checks when routines go on, what ends them and that their cleanup runs. Iterators are started on
 * a Recorder, or on a transform, and move forward as the world runs frames. Two signs tell how one
 * ended: Routine.IsDone, and a finally block, which in a waiting iterator runs only once that
 * iterator is disposed. The tables pair a wait or an action with the outcome expected of it.
 */
using System.Collections;

namespace Engine.Tests.Loop;

public sealed class RoutineTests : IDisposable
{
    private readonly TestWorld world = new();
    private readonly Recorder owner = new Node("Owner").Add<Recorder>();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The last number is the frame in which the routine goes on after starting in the update of
    /// frame 1. One second is 30 frames, so 31, or 16 at double speed; 0 means that it does not go
    /// on. FixedStep gives 2 because the fixed steps of frame 1 come before its update.
    /// </summary>
    public static TheoryData<string, object?, float, int> Waits => new()
    {
        { "null", null, 1, 2 },
        { "Seconds(0)", Wait.Seconds(0), 1, 2 },
        { "Seconds(1)", Wait.Seconds(1), 1, 31 },
        { "Seconds(1), twice as fast", Wait.Seconds(1), 2, 16 },
        { "Seconds(1), standing still", Wait.Seconds(1), 0, 0 },
        { "RealSeconds(1), standing still", Wait.RealSeconds(1), 0, 31 },
        { "EndOfFrame", Wait.EndOfFrame, 1, 1 },
        { "FixedStep", Wait.FixedStep, 1, 2 },
        { "nested", Empty(), 1, 1 },
        { "done already", new Switch { IsDone = true }, 1, 1 },
    };

    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Waits))]
    public void Each_wait_goes_on_in_its_frame(string what, object? wait, float scale, int expected)
    {
        var frame = 0;
        IEnumerator Steps()
        {
            yield return wait;
            frame = Clock.Frame;
        }

        Clock.Scale = scale;
        // The frame check starts the routine once, from a known point within the frame; without
        // it, later updates would start more.
        owner.On = (self, hook) => { if (hook == "update" && Clock.Frame == 1) self.StartRoutine(Steps()); };
        world.RunFrames(40);
        Assert.True(frame == expected, $"{what}: frame {frame}");
    }

    [Fact]
    public void Those_of_a_transform_end_when_a_rectangle_takes_its_place()
    {
        var isCalled = false;
        owner.Transform.RunAfter(1, () => isCalled = true);
        // The rectangle replaces the node's transform and so ends the call waiting on it. The 40
        // frames below go well past its one second.
        owner.Node.Add<UiRect>();
        new Node("Another").Active = false;
        world.RunFrames(40);
        Assert.False(isCalled);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void The_first_step_and_nested_ones_without_a_wait_run_inside_the_call()
    {
        var log = new List<string>();
        IEnumerator Inner() { log.Add("inner"); yield break; }
        IEnumerator Outer() { log.Add("outer"); yield return Inner(); log.Add("after"); yield return null; log.Add("end"); }
        var routine = owner.StartRoutine(Outer());
        Assert.Equal(["outer", "inner", "after"], log);
        // Waits for another routine, and goes on in the same frame in which that one ends.
        IEnumerator Waiting() { yield return routine; log.Add("waited"); }
        owner.StartRoutine(Waiting());
        world.RunFrames(1);
        Assert.Equal(["end", "waited"], log[3..]);
        Assert.True(routine.IsDone);
    }

    /// <summary>
    /// The flag tells whether the action ends the routine at once. Disabling the component does
    /// not, but deactivating its node does, even if the node is activated again straight away.
    /// </summary>
    public static TheoryData<string, Action<Recorder, Routine>, bool> Ends => new()
    {
        { "node deactivated", (o, _) => o.Node.Active = false, true },
        { "off and on", (o, _) => { o.Node.Active = false; o.Node.Active = true; }, true },
        { "parent deactivated", (o, _) => { var top = new Node("Top"); o.Transform.SetParent(top.Transform, false); top.Active = false; }, true },
        { "component disabled", (o, _) => o.Enabled = false, false },
        { "component destroyed", (o, _) => o.DestroyNow(), true },
        { "stopped", (o, r) => o.StopRoutine(r), true },
    };

    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Ends))]
    public void Only_some_things_end_a_routine(string what, Action<Recorder, Routine> act, bool ends)
    {
        bool wentOn = false, cleaned = false;
        IEnumerator Steps()
        {
            try { yield return null; wentOn = true; }
            finally { cleaned = true; }
        }

        var routine = owner.StartRoutine(Steps());
        act(owner, routine);
        // No frame has run since the action, so an ended routine must already be cleaned up here,
        // not at the next frame.
        Assert.True((cleaned, routine.IsDone) == (ends, ends), what);
        world.RunFrames(3);
        Assert.True((wentOn, routine.IsDone) == (!ends, true), what);
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// Actions run from the "disable" hook, and so change the hierarchy while it is still being
    /// switched off.
    /// </summary>
    public static TheoryData<string, Action<Recorder, Node>> Slips => new()
    {
        { "destroys itself", (top, _) => top.Node.DestroyNow() },
        { "gives a node below a rectangle", (_, below) => below.Add<UiRect>() },
    };

    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Slips))]
    public void None_is_left_over_when_a_node_that_is_switched_off(string does, Action<Recorder, Node> act)
    {
        var below = new Node("Below", owner.Transform);
        owner.On = (self, hook) => { if (hook == "disable") act(self, below); };
        var isCleaned = false;
        IEnumerator Endless()
        {
            // The loop has no end of its own, so isCleaned can become true only when the routine
            // is disposed.
            try { while (true) yield return null; }
            finally { isCleaned = true; }
        }
        // One routine belongs to a component and one to the transform, which the second case
        // replaces while the node is being switched off.
        var routines = new[] { below.Add<Recorder>().StartRoutine(Endless()), below.Transform.StartRoutine(Endless()) };
        owner.Node.Active = false;
        Assert.True(isCleaned && Array.TrueForAll(routines, r => r.IsDone), does);

        var another = new Node("Another");
        another.DestroyNow();
        // A destroyed node compares equal to null although the variable still refers to an object.
        Assert.True(another == null);
        world.RunFrames(2);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void Nothing_starts_on_an_inactive_node()
    {
        owner.Node.Active = false;
        // The refused call still returns a routine, one that is already done, and reports one
        // error.
        Assert.True(owner.RunAfter(0, () => Assert.Fail("ran")).IsDone);
        Assert.Single(world.TakeErrors());
        world.RunFrames(2);
    }

    private static IEnumerator Empty() { yield break; }

    private sealed class Switch : IWaitable
    {
        public bool IsDone { get; init; }
    }
}
