/*
 * Plays small sequences in steps of 0.1 s and compares what the director did with the expected
 * course. Noted behaviours write each call into the static list Calls, and Run adds a bar after
 * each frame and compares the whole list. Other tests read the state of a node or a puppet after
 * each frame instead. The first frame after Play shows time 0, so frame n shows (n - 1) * 0.1 s.
 */
using Engine.Tests.Animation;

namespace Engine.Tests.Sequencing;

public sealed class DirectorTests : IDisposable
{
    private static readonly List<string> Calls = [];
    private readonly TestWorld world = new();

    public DirectorTests()
    {
        RenderPipeline.Start(new RecordingDevice());
        // The list is static and would otherwise still hold the calls of an earlier test.
        Calls.Clear();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Clips_and_their_track_are_called_in_order()
    {
        var director = Direct(new NotedTrack { Clips = [Clip("a", 0, 0.2), Clip("b", 0.1, 0.2, clipIn: 1, speed: 2)] });
        director.Stopped += _ => Calls.Add("stopped");
        director.Play();
        // A clip's own time is ClipIn + (time - Start) * Speed: b at 0.2 gives 1 + 0.1 * 2 = 1.2.
        // A clip's end is exclusive, so a stops at 0.2, yet the end of the sequence at 0.3 is
        // still shown before everything is stopped and destroyed.
        Run("a+ a0 T0 | b+ a0.1 b1 T0.1 | a- b1.2 T0.2 | b1.4 T0.3 b- Tx ax bx stopped | ", 4);

        director.Play();
        Run("a+ a0 T0 | ", 1);
        // A time that is set is shown exactly by the next frame, without the step added.
        director.Time = 0.25;
        Run("a- b+ b1.3 T0.25 | ", 1);
        director.Pause();
        director.Time = 0.05;
        // While paused a new time is shown once; the second frame stays empty.
        Run("b- a+ a0.05 T0.05 |  | ", 2);
        director.Play();
        director.Stop();
        Run("a- Tx ax bx stopped | ", 1);

        director.Wrap = DirectorWrap.Loop;
        director.Play();
        // At 0.3 the loop starts again at 0, with no destruction in between.
        Run("a+ a0 T0 | b+ a0.1 b1 T0.1 | a- b1.2 T0.2 | b- a+ a0 T0 | ", 4);
    }

    [Theory]
    [InlineData(AfterClip.Active, true)]
    [InlineData(AfterClip.Inactive, false)]
    [InlineData(AfterClip.Revert, false)]
    public void A_node_is_on_for_the_time_of_a_clip(AfterClip after, bool isActive)
    {
        var node = new Node("Lamp") { Active = false };
        var timed = new Node("Flame", node.Transform).Add<Timed>();
        // The unnamed second clip lasts 1 s and keeps the sequence running after the control clip
        // has ended at 0.3.
        var director = Direct(new NotedTrack { Clips = [new ControlClip { Start = 0.1, Duration = 0.2, Make = () => new NodeControl(node, true, after, true) }, Clip("", 0, 1)] });
        director.Play();
        var seen = new List<bool>();
        for (var i = 0; i < 4; i++)
        {
            world.RunFrames(1, 0.1);
            seen.Add(node.Active);
        }
        // The frames show 0, 0.1, 0.2 and 0.3. Revert ends switched off because the lamp was off
        // before the clip.
        Assert.Equal([false, true, true, isActive], seen);
        // The component on the child hears times counted from the start of the clip.
        Assert.Equal("start 0 0.1 stop", timed.Text);
    }

    [Fact]
    public void Overlapping_animations_fade_into_each_other_over_the_controller()
    {
        var puppet = new Puppet();
        var track = new AnimationTrack
        {
            Name = "hero",
            Clips = [new AnimationTrackClip { Duration = 0.4, Animation = Puppet.Clip(1, true, (0, 4)) }, new AnimationTrackClip { Start = 0.2, Duration = 0.4, Animation = Puppet.Clip(1, true, (0, 8)) }],
        };
        var director = Direct(track);
        director.SetReference("hero", puppet.Node);
        director.Play();
        var seen = new List<float>();
        for (var i = 0; i < 8; i++)
        {
            world.RunFrames(1, 0.1);
            seen.Add(MathF.Round(puppet.X, 3));
        }
        // The clips overlap from 0.2 to 0.4: the second weighs nothing at 0.2, half at 0.3, giving
        // 6, and all at 0.4. From 0.6 on no clip is left and the puppet is back at 0.
        Assert.Equal([4, 4, 4, 6, 8, 8, 0, 0], seen);
    }

    private static Director Direct(SequenceTrack track)
    {
        var director = new Node("Stage").Add<Director>();
        director.Sequence = new Sequence { Tracks = [track] };
        return director;
    }

    private static NotedClip Clip(string name, double start, double duration, double clipIn = 0, double speed = 1) =>
        new() { Name = name, Start = start, Duration = duration, ClipIn = clipIn, Speed = speed };

    private void Run(string expected, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            world.RunFrames(1, 0.1);
            Calls.Add("|");
        }
        Assert.Equal(expected.Split(' ', StringSplitOptions.RemoveEmptyEntries), Calls);
        Calls.Clear();
    }

    private sealed class NotedTrack : SequenceTrack
    {
        public override SequenceBehaviour Create(Director director) => new Noted("T");
    }

    private sealed class NotedClip : SequenceClip
    {
        public override SequenceBehaviour Create(Director director) => new Noted(Name);
    }

    private sealed class ControlClip : SequenceClip
    {
        /// <summary>
        /// Must be set before the director creates the behaviour.
        /// </summary>
        [NotStored] public Func<SequenceBehaviour> Make = null!;
        public override SequenceBehaviour Create(Director director) => Make();
    }

    private sealed class Noted(string name) : SequenceBehaviour
    {
        public override void OnPlay() => Calls.Add(name + "+");
        /// <summary>
        /// Rounded, since summed steps of 0.1 are not exact in binary.
        /// </summary>
        public override void OnFrame(double time) => Calls.Add(name + Math.Round(time, 3));
        public override void OnStop() => Calls.Add(name + "-");
        public override void OnDestroy() => Calls.Add(name + "x");
    }

    private sealed class Timed : Component, ITimeControl
    {
        public string Text = "";
        public void OnTimeStart() => Text += "start";
        public void SetTime(double time) => Text += " " + Math.Round(time, 3);
        public void OnTimeStop() => Text += " stop";
    }
}
