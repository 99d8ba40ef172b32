namespace Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestWorld world = new();

    public AnimatorTests() => RenderPipeline.Start(new RecordingDevice());

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_number_leads_to_its_state_and_a_running_fade_ends_first()
    {
        var puppet = new Puppet(Puppet.ByNumber(0.3f));
        Assert.Equal("s0", puppet.Name);
        puppet.Animator.SetParameter("state", 2);
        world.RunFrames(3);
        Assert.Equal(2 / 3f, puppet.X, 3);
        Assert.True(puppet.Animator.GetNext(0).IsNamed("s2"));
        puppet.Animator.SetParameter("state", 1);
        world.RunFrames(6);
        Assert.Equal(("s2", 2f), (puppet.Name, puppet.X));
        world.RunFrames(3);
        Assert.Equal(5 / 3f, puppet.X, 3);
        world.RunFrames(10);
        Assert.Equal(("s1", 1f, default), (puppet.Name, puppet.X, puppet.Animator.GetNext(0)));
    }

    [Fact]
    public void A_fade_that_is_interrupted_goes_on_from_the_pose_that_it_has_reached()
    {
        var puppet = new Puppet();
        world.RunFrames();
        puppet.Animator.CrossFade("s2", 0.3f);
        world.RunFrames(6);
        Assert.Equal(4f / 3, puppet.X, 3);
        puppet.Animator.CrossFade("s0", 0.3f);
        var way = new List<float>();
        for (var i = 0; i < 9; i++)
        {
            world.RunFrames();
            way.Add(puppet.X);
        }
        Assert.All(way.Select((x, i) => x - 4f / 3 * (1 - (i + 1) / 9f)), difference => Assert.Equal(0, difference, 3));
    }

    [Fact]
    public void A_moment_can_be_asked_for_and_shown_at_once()
    {
        var puppet = new Puppet();
        var rise = Puppet.Clip(1, false, (0, 5), (0.5f, 6), (1, 9));
        puppet.Animator.Controller = new AnimationController { Layers = [new ControllerLayer { States = [new ControllerState { Name = "rise", Clip = rise }] }] };
        Assert.Equal(default, puppet.Animator.GetCurrent(0));
        (puppet.Animator.Enabled, puppet.Animator.Speed) = (false, 0);
        foreach ((var time, var x) in ((float, float)[])[(1, 9), (0.25f, 5.5f), (0, 5)])
        {
            puppet.Animator.Play("rise", -1, time);
            puppet.Animator.Advance(0);
            Assert.Equal((x, time), (puppet.X, puppet.Animator.GetCurrent(0).Time));
        }
        puppet.Animator.Speed = 1;
        puppet.Animator.Advance(0.25f);
        puppet.Animator.Play("rise");
        puppet.Animator.Play("nothing");
        puppet.Animator.Advance(0);
        Assert.Equal(5.5f, puppet.X);
        world.RunFrames(3);
        Assert.Equal(5.5f, puppet.X);
    }

    [Fact]
    public void Events_are_called_in_order_in_every_round_and_not_by_jumps()
    {
        var puppet = new Puppet();
        puppet.Node.Add<Heard>();
        puppet.Node.Add<Heard>().Enabled = false;
        AnimationClip clip = new()
        {
            Length = 1, Loop = true,
            Events = [new ClipEvent { Time = 1, Method = "Number", Number = 3 }, new ClipEvent { Method = "Text", Text = "a" }, new ClipEvent { Time = 0.5f, Method = "Text", Text = "b" }, new ClipEvent { Method = "Hidden" }],
        };
        puppet.Animator.PlayClip(clip);
        world.RunFrames(78);
        Assert.Equal("a a b b 3 3 a a b b 3 3 a a b b", Heard.Take());
        puppet.Animator.Controller = new AnimationController { Layers = [new ControllerLayer { States = [new ControllerState { Name = "x", Clip = clip }] }] };
        puppet.Animator.PlayClip(null);
        puppet.Animator.Play("x", 0, 0.9f);
        world.RunFrames();
        Assert.Equal("", Heard.Take());
    }

    /// <summary>However short the clip is, a frame has an end.</summary>
    [Theory]
    [InlineData(1e-2f, 3, 4, 0)]
    [InlineData(1e-9f, 90, 100, 1)]
    [InlineData(1e-30f, 1, 100, 1)]
    public void A_quick_loop_calls_its_events_a_hundred_times_at_most(float length, int least, int most, int errors)
    {
        var puppet = new Puppet();
        puppet.Node.Add<Heard>();
        puppet.Animator.PlayClip(new AnimationClip { Length = length, Loop = true, Events = [new ClipEvent { Method = "Text", Text = "a" }] });
        for (var frame = 0; frame < 3; frame++)
        {
            world.RunFrames();
            Assert.InRange(Heard.Take().Split(' ').Length, least, most);
        }
        Assert.Equal(errors, world.TakeErrors().Length);
    }

    [Fact]
    public void What_a_tree_lacks_is_told_two_thousand_times_at_most()
    {
        var clip = new AnimationClip { Length = 1, Members = [.. Enumerable.Range(0, 5000).Select(i => new MemberTrack { Path = "arm", Class = "Transform", Member = "m" + i })] };
        new Puppet().Animator.PlayClip(clip);
        world.RunFrames();
        Assert.Equal(2000, world.TakeErrors().Length);
    }

    [Fact]
    public void A_right_clip_plays_after_many_that_fit_no_figure()
    {
        var puppet = new Puppet();
        for (var clip = 0; clip < 12; clip++)
        {
            puppet.Animator.PlayClip(new AnimationClip { Length = 1, Members = [.. Enumerable.Range(0, 200).Select(i => new MemberTrack { Path = $"no {clip}", Class = "Transform", Member = "m" + i })] });
            world.RunFrames();
        }
        puppet.Animator.PlayClip(new AnimationClip { Length = 1, Tracks = [new TransformTrack { Path = "arm", Part = TrackPart.Scale, Times = [0], Values = [new Vector4(5)] }] });
        world.RunFrames();
        Assert.Equal(5, puppet.Arm.LocalScale.X);
    }

    [Fact]
    public void An_event_may_end_the_animator()
    {
        var puppet = new Puppet();
        puppet.Node.Add<Heard>();
        puppet.Animator.PlayClip(new AnimationClip { Length = 1, Events = [new ClipEvent { Method = "End", Text = "" }, new ClipEvent { Method = "Text", Text = "late" }] });
        world.RunFrames(2);
        Assert.True(puppet.Animator == null);
        Assert.Equal("", Heard.Take());
        Assert.Empty(world.TakeErrors());
    }

    [Theory]
    [InlineData(false, "s0")]
    [InlineData(true, "s1")]
    public void A_node_that_comes_back_begins_anew_unless_the_state_is_kept(bool keep, string name)
    {
        var puppet = new Puppet();
        puppet.Animator.KeepStateWhenInactive = keep;
        puppet.Animator.Play("s1");
        puppet.Animator.Enabled = false;
        puppet.Animator.Enabled = true;
        Assert.Equal("s1", puppet.Name);
        puppet.Node.Active = false;
        puppet.Node.Active = true;
        Assert.Equal(name, puppet.Name);
    }

    [Fact]
    public void Clips_drive_placements_switches_and_members_and_what_is_missing_is_said_once()
    {
        StoredTypes.Register(typeof(Heard).Assembly);
        var puppet = new Puppet();
        var heard = puppet.Arm.Node.Add<Heard>();
        MemberTrack Set(string path, string type, string member, float value) => new() { Path = path, Class = type, Member = member, Curve = new Curve(new CurveKey(0, value)) };
        var turn = Rotations.FromEuler(0, 90, 0);
        AnimationClip clip = new()
        {
            Length = 1,
            Tracks =
            [
                new TransformTrack { Path = "arm", Part = TrackPart.Rotation, Times = [0], Values = [new Vector4(turn.X, turn.Y, turn.Z, turn.W)] },
                new TransformTrack { Path = "arm", Part = TrackPart.Scale, Times = [0], Values = [new Vector4(2, 3, 4, 0)] },
                new TransformTrack { Path = "leg", Times = [0], Values = [default] },
            ],
            Members =
            [
                Set("arm", "Heard", "Level", 7), Set("arm", "Heard", "Tint.g", 0.5f), Set("arm", "Heard", "Enabled", 0), Set("", "Animator", "Speed", 2),
                Set("arm", "Node", "Active", 0), Set("arm", "Light", "Range", 1), Set("arm", "Heard", "Nothing", 1),
            ],
        };
        puppet.Animator.PlayClip(clip);
        world.RunFrames(3);
        Assert.Equal((7, new Color(1, 0.5f, 1), false, false, 2f), (heard.Level, heard.Tint, heard.Enabled, heard.Node.Active, puppet.Animator.Speed));
        Assert.Equal((new Vector3(2, 3, 4), turn), (puppet.Arm.LocalScale, puppet.Arm.LocalRotation));
        Assert.Equal(3, world.TakeErrors().Length);
    }

    [Fact]
    public void A_later_layer_lies_over_the_earlier_ones_in_what_it_drives()
    {
        var puppet = new Puppet();
        AnimationClip both = new() { Length = 1, Tracks = [.. Puppet.Clip(1, true, (0, 4)).Tracks, new TransformTrack { Path = "", Times = [0], Values = [new Vector4(9, 0, 0, 0)] }] };
        ControllerLayer Layer(AnimationClip clip, float weight) => new() { Weight = weight, DefaultState = "x", States = [new ControllerState { Name = "x", Clip = clip }] };
        puppet.Animator.Controller = new AnimationController { Layers = [Layer(both, 1), Layer(Puppet.Clip(1, true, (0, 8)), 0.25f), new ControllerLayer()] };
        world.RunFrames();
        Assert.Equal((5f, 9f), (puppet.X, puppet.Node.Transform.LocalPosition.X));
    }

    [Fact]
    public void Unseen_figures_keep_their_pose_while_their_time_goes_on()
    {
        var puppet = new Puppet();
        puppet.Arm.Node.Add<MeshRenderer>();
        puppet.Node.Add<Heard>();
        puppet.Animator.Culling = AnimatorCulling.Transforms;
        AnimationClip clip = new() { Length = 1, Tracks = Puppet.Clip(1, false, (0, 0), (1, 30)).Tracks, Events = [new ClipEvent { Time = 0.3f, Method = "Text", Text = "heard" }] };
        puppet.Animator.PlayClip(clip);
        world.RunFrames(15);
        Assert.Equal((1, "heard"), (MathF.Round(puppet.X, 2), Heard.Take()));
        puppet.Animator.Culling = AnimatorCulling.Always;
        world.RunFrames();
        Assert.Equal(16, puppet.X, 2);
    }

    [Fact]
    public void Whoever_appears_late_in_a_frame_is_drawn_in_pose()
    {
        var late = new Node("Late").Add<LateComer>();
        world.RunFrames();
        Assert.Equal(2, late.Made!.X);
    }

    private sealed class LateComer : Component
    {
        public Puppet? Made;

        protected override void OnLateUpdate()
        {
            if (Made != null) return;
            Made = new Puppet();
            Made.Animator.Play("s2");
        }
    }
}

public sealed class Heard : Component
{
    private static readonly List<string> Calls = [];

    public int Level;
    public Color Tint = Color.White;

    public static string Take()
    {
        var all = string.Join(' ', Calls);
        Calls.Clear();
        return all;
    }

    [CalledByClips] public void Text(string text) => Calls.Add(text);
    [CalledByClips] public void Number(int number) => Calls.Add(number.ToString());
    [CalledByClips] public void Ignore(string text) { }
    [CalledByClips] public void End(string text) => Node.DestroyNow();
    public void Hidden(int number) => Calls.Add("hidden");
}
