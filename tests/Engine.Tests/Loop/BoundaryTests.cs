/*
 * Makes game code throw at each place where the engine calls it, and checks that the error is
 * reported once, by name, while the rest goes on. A case sets up a failure, two frames are run,
 * and a second node's Recorder shows whether the loop still reached it. Static state is shared
 * between cases: hasThrown limits a case to one throw, and Recorder.Calls holds the log, so both
 * are reset in each run.
 */
using System.Collections;

namespace Engine.Tests.Loop;

/// <summary>Wherever the game's code is called, its errors end there.</summary>
public sealed class BoundaryTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Each row holds a label, the action that causes the failure and the text its error must
    /// contain. The actions run only inside the test, when its world exists.
    /// </summary>
    public static TheoryData<string, Action, string> Cases => new()
    {
        { "OnCreate", () => Failing("create"), "Recorder.OnCreate on Top/Failing" },
        { "OnUpdate", () => Failing("update"), "Recorder.OnUpdate on Top/Failing" },
        { "OnLateUpdate", () => Failing("late"), "Recorder.OnLateUpdate on Top/Failing" },
        { "OnDestroy", () => Failing("destroy").Destroy(), "Recorder.OnDestroy on Top/Failing" },
        { "destruction", () => new Recorder().Destroy(), "Recorder.DestroyNow on" },
        { "routine", () => Failing("").StartRoutine(Throwing()), "Recorder, a routine on Top/Failing" },
        { "delayed call", () => Failing("").RunAfter(0, Throw), "Recorder, a routine on Top/Failing" },
        { "tween callback", () => Failing("").Transform.MoveX(1, 0).OnComplete(Throw), "OnComplete of a tween on Transform Top/Failing" },
        { "posted call", () => FrameLoop.Post(Throw), "BoundaryTests.Throw" },
        { "attached step", () => FrameLoop.Attach(FramePhase.Canvas, 0, ThrowOnce), "BoundaryTests.ThrowOnce" },
    };

    [Theory(DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(Cases))]
    public void An_error_is_one_line_and_the_others_go_on(string what, Action act, string named)
    {
        hasThrown = false;
        act();
        var other = new Node("Other").Add<Recorder>();
        other.Label = "other.";
        // Drops the hooks logged while the nodes were set up; after that, two "other.late" entries
        // mean two frames reached their late update.
        Recorder.Calls.Clear();
        world.RunFrames(2);
        var errors = world.TakeErrors();
        Assert.True(errors.Length == 1, $"{what}: {string.Join("\n", errors)}");
        Assert.Contains(named, errors[0]);
        Assert.Equal(2, Recorder.Calls.Count(c => c == "other.late"));
    }

    [Fact]
    public void A_failing_frame_hook_is_called_again()
    {
        var calls = 0;
        // Throws each time, unlike ThrowOnce, so three frames give three calls and three errors: a
        // failing hook is not switched off.
        new Node().Add<Recorder>().On = (_, hook) => { if (hook == "update") { calls++; Throw(); } };
        world.RunFrames(3);
        Assert.Equal((3, 3), (calls, world.TakeErrors().Length));
    }

    private static bool hasThrown;

    private static Recorder Failing(string failingHook)
    {
        // The node is inactive while the component is added, so On is in place before activation
        // calls OnCreate. Otherwise the "create" case would have nothing to throw.
        var node = new Node("Failing", new Node("Top").Transform) { Active = false };
        var recorder = node.Add<Recorder>();
        recorder.On = (_, hook) => { if (hook == failingHook) ThrowOnce(); };
        node.Active = true;
        return recorder;
    }

    private static IEnumerator Throwing()
    {
        // Puts the throw into a later frame, since a routine's first step runs inside
        // StartRoutine.
        yield return null;
        Throw();
    }

    private static void Throw() => throw new InvalidOperationException("on purpose");

    private static void ThrowOnce()
    {
        if (hasThrown) return;
        hasThrown = true;
        Throw();
    }
}
