/*
 * Checks animation clips from storage to playback. The first two tests work on data alone: a clip
 * goes through its binary form and back, and sampled tracks are thinned and compared with their
 * samples. The other two put a ClipPlayer on a node and run frames of the test world, then read
 * the transforms it has moved. A frame there lasts a thirtieth of a second, and the expected
 * numbers rest on that.
 */
namespace Engine.Tests.Animation;

public sealed class ClipTests : IDisposable
{
    private readonly TestWorld world = new();

    public ClipTests() => RenderPipeline.Start(new RecordingDevice());

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_compact_form_says_the_same_as_the_text()
    {
        // Holds values that a careless format loses: an infinite number in a curve key, text
        // beyond ASCII, a negative number, and an event with no time set.
        var clip = new AnimationClip
        {
            Length = 1.5f, Loop = true,
            Tracks = [new TransformTrack { Path = "a/b", Part = TrackPart.Rotation, Times = [0, 1], Values = [new Vector4(0, 0, 0, 1), new Vector4(1, 0, 0, 0)] }],
            Members = [new MemberTrack { Path = "c", Class = "Node", Member = "Active", Curve = new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(0.5f, 0)) }],
            Events = [new ClipEvent { Time = 0.25f, Method = "Say", Text = "嗨" }, new ClipEvent { Method = "Count", Number = -4 }],
        };
        var file = ClipFile.Write(clip);
        Assert.Equal(StoredText.WriteFields(clip), StoredText.WriteFields(ClipFile.Read(file)));
        // Each shorter piece of the file must fail with one of these two exceptions. A piece that
        // reads without complaint gives null here and fails the test too.
        for (var length = 0; length < file.Length; length++)
            Assert.True(Record.Exception(() => ClipFile.Read(file.AsMemory(0, length))) is InvalidDataException or EndOfStreamException);
    }

    [Fact]
    public void A_thinned_track_keeps_to_its_samples()
    {
        Vector4[] samples = [.. Enumerable.Range(0, 49).Select(i =>
        {
            // The second angle rests up to sample 20 and then grows by 9 degrees a sample. Every
            // other quaternion is negated, which is the same rotation, so the thinning must not
            // take the change of sign for movement.
            var q = Rotations.FromEuler(20 * MathF.Sin(i * 0.05f), i < 20 ? 0 : (i - 20) * 9, 0);
            return new Vector4(q.X, q.Y, q.Z, q.W) * (i % 2 == 0 ? 1 : -1);
        })];
        var track = TransformTrack.FromSamples("x", TrackPart.Rotation, samples, 30, 0.002f);
        Assert.InRange(track.Times.Length, 5, 20);
        for (var i = 0; i < samples.Length; i++) Assert.InRange(Math.Abs(Vector4.Dot(samples[i], track.At(i / 30f))), 0.99999f, 1.00001f);
        Assert.Single(TransformTrack.FromSamples("x", TrackPart.Scale, [Vector4.One, Vector4.One, Vector4.One]).Times);
    }

    [Theory]
    [InlineData("x")]
    [InlineData("xyz")]
    [InlineData("zyx")]
    public void Curves_turn_a_node_all_the_way_round(string axes)
    {
        var node = new Node("Wheel");
        // The node is off while the player gets its states, so that it starts with them once the
        // node comes on.
        node.Active = false;
        MemberTrack Track(char axis) => new()
        {
            Class = "Transform", Member = "LocalEuler." + axis, Curve = Curve.Linear(0, 0, 1, axis == 'x' ? 360 : 0),
        };
        node.Add<ClipPlayer>().States = [new ClipState { Name = "turn", Clip = new AnimationClip { Length = 1, Members = [.. axes.Select(Track)] } }];
        node.Active = true;
        world.RunFrames();
        // The first frame has already begun the turn. 28 more make 336 degrees, short of the full
        // circle where the clip ends.
        for (var i = 0; i < 28; i++)
        {
            var before = node.Transform.LocalRotation;
            world.RunFrames();
            // The angle between two rotations is twice the arc cosine of their dot product. Abs
            // treats q and -q as one, and Min keeps a rounding error above 1 from giving NaN.
            var turn = 2 * MathF.Acos(Math.Min(1, Math.Abs(Quaternion.Dot(before, node.Transform.LocalRotation)))) * 180 / MathF.PI;
            Assert.Equal(12, turn, 0.1f);
        }
    }

    [Fact]
    public void A_player_without_a_controller_knows_its_states_by_name()
    {
        var node = new Node("Sign");
        var arm = new Node("arm", node.Transform).Transform;
        node.Active = false;
        var player = node.Add<ClipPlayer>();
        player.States =
        [
            new ClipState { Name = "swing", Clip = Puppet.Clip(1, true, (0, 1)) },
            new ClipState { Name = "fall", Clip = Puppet.Clip(0.5f, false, (0, 3), (0.5f, 5)), Speed = 2 },
        ];
        string Playing() => string.Join(' ', player.States.Where(state => player.IsPlaying(state.Name)).Select(state => state.Name));
        node.Active = true;
        world.RunFrames();
        Assert.Equal(("swing", 1f), (Playing(), arm.LocalPosition.X));
        // The fade takes 6 frames, so both states play after 3 and one is left after 6. At double
        // speed the clip of 0.5 seconds ends after 7.5 frames, so by the ninth nothing plays and
        // the arm stays at the last key, 5.
        player.CrossFade("fall", 0.2f);
        world.RunFrames(3);
        Assert.Equal("swing fall", Playing());
        world.RunFrames(3);
        Assert.Equal("fall", Playing());
        world.RunFrames(3);
        Assert.Equal(("", 5f), (Playing(), arm.LocalPosition.X));
        Assert.False(player.Play("jump"));
    }
}
