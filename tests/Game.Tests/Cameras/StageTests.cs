using Game.Cameras;
using Game.Cameras.Motion;
using Game.Cameras.Stages;

namespace Game.Tests.Cameras;

public sealed class StageTests : IDisposable
{
    private readonly CameraWorld world = new();
    private readonly Transform target = new Node("target").Transform;
    private VisualCamera camera = null!;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(Transposer.BindingMode.LockToTargetOnAssign, 0f, 1f, -5f)]
    [InlineData(Transposer.BindingMode.LockToTargetWithWorldUp, -5f, 1f, 0f)]
    [InlineData(Transposer.BindingMode.LockToTargetNoRoll, -5f, 1f, 0f)]
    [InlineData(Transposer.BindingMode.LockToTarget, -5f, 0f, 1f)]
    [InlineData(Transposer.BindingMode.WorldSpace, 0f, 1f, -5f)]
    public void The_place_beside_the_target_turns_with_what_the_binding_says(Transposer.BindingMode mode, float x, float y, float z)
    {
        var stage = Add<Transposer>();
        (stage.m_BindingMode, stage.m_FollowOffset) = (mode, new(0, 1, -5));
        (stage.m_XDamping, stage.m_YDamping, stage.m_ZDamping) = (0, 0, 0);
        world.RunFrames(2);
        target.Position = new(10, 0, 0);
        target.Euler = new(0, 90, 90);
        world.RunFrames(3);
        AssertNear(new Vector3(10 + x, y, z), camera.Transform.Position, 0.01f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void After_the_damping_time_one_part_in_a_hundred_of_the_way_is_left_at_any_frame_rate(int framesAtOnce)
    {
        var stage = Add<Transposer>();
        stage.m_BindingMode = Transposer.BindingMode.WorldSpace;
        world.RunFrames(300);
        target.Position = new(0, 0, 100);
        world.World.RunFrames(30 / framesAtOnce, framesAtOnce / 30.0);
        Assert.InRange(camera.Transform.Position.Z, 88.9f, 89.1f);
    }

    /// <summary>Where the target shows in the picture, from the upper left: the dead zone's edge, whatever the lens.</summary>
    [Theory]
    [InlineData(3, 2, 30f, 0.6f, 0.4f)]
    [InlineData(-30, 1, 60f, 0.4f, null)]
    [InlineData(0.2f, -40, 60f, null, 0.6f)]
    public void The_aim_brings_the_target_to_the_edge_of_the_dead_zone(float x, float y, float view, float? screenX, float? screenY)
    {
        var stage = Add<Composer>();
        (stage.m_DeadZoneWidth, stage.m_DeadZoneHeight, stage.m_HorizontalDamping, stage.m_VerticalDamping) = (0.2f, 0.2f, 0, 0);
        camera.CrrentCamera!.FieldOfView = view;
        target.Position = new(x, y, 20);
        world.RunFrames(8);
        AssertSeenAt(screenX, screenY);
    }

    [Theory]
    [InlineData(30, 20, 0.6f, 0.4f)]
    [InlineData(0, -20, null, 0.6f)]
    public void Framing_moves_the_camera_until_the_target_is_at_the_edge_of_the_dead_zone(float x, float y, float? screenX, float? screenY)
    {
        var stage = Add<FramingTransposer>();
        camera.extension!.LookAtTarget = null;
        (stage.m_DeadZoneWidth, stage.m_DeadZoneHeight, stage.m_XDamping, stage.m_YDamping, stage.m_ZDamping) = (0.2f, 0.2f, 0, 0, 0);
        target.Position = new(x, y, 50);
        world.RunFrames(3);
        AssertSeenAt(screenX, screenY);
        Assert.Equal(40, camera.Transform.Position.Z, 0.01f);
        Assert.Equal(Quaternion.Identity, camera.Transform.Rotation);
    }

    [Fact]
    public void A_group_fills_its_share_of_the_picture()
    {
        var stage = Add<FramingTransposer>();
        camera.extension!.LookAtTarget = null;
        var group = target.Node.Add<VCETargetGroup>();
        var members = new[] { -8f, 8f }.Select(x => new Node("member").Transform).ToArray();
        (members[0].Position, members[1].Position) = (new(0, -4, 30), new(0, 4, 30));
        group.m_Targets = [.. members.Select(member => new VCETargetGroup.Target { target = member, weight = 1 })];
        (stage.m_ZDamping, stage.m_AdjustmentMode) = (0, FramingTransposer.AdjustmentMode.DollyOnly);
        world.RunFrames(10);
        var seen = members.Select(member => world.Main.WorldToViewport(member.Position).Y).ToArray();
        Assert.Equal(0.8f, seen[1] - seen[0], 0.02f);
    }

    [Theory]
    [InlineData(FramingTransposer.AdjustmentMode.DollyOnly)]
    [InlineData(FramingTransposer.AdjustmentMode.ZoomOnly)]
    public void A_camera_bears_limits_the_wrong_way_round(FramingTransposer.AdjustmentMode mode)
    {
        var stage = Add<FramingTransposer>();
        camera.extension!.LookAtTarget = null;
        target.Node.Add<VCETargetGroup>().m_Targets = [.. new[] { -8f, 8f }.Select(x => new VCETargetGroup.Target { target = new Node("member") { Transform = { Position = new(x, 0, 30) } }.Transform, weight = 1 })];
        (stage.m_AdjustmentMode, stage.m_MaxDollyIn, stage.m_MinimumDistance, stage.m_MaximumDistance, stage.m_MinimumFOV, stage.m_MaximumFOV) = (mode, -900, 40, 20, 70, 30);
        world.RunFrames(10);
        Assert.Empty(world.World.TakeErrors());

        var axis = new AxisState(9, 0, 0, 5, "", false) { m_InputAxisValue = 1 };
        axis.SetThresholds(7, 3, wrapAround: false);
        axis.Update(0.1f);
        Assert.InRange(axis.Value, 3, 7);
    }

    /// <param name="members">Angle and weight; "-" for the same rotation with the other sign.</param>
    [Theory]
    [InlineData("90:1 90:1", 90)]
    [InlineData("90:3", 90)]
    [InlineData("90:1 -90:1", 90)]
    [InlineData("20:1 60:3", 50)]
    [InlineData("-20:1 60:1", 40)]
    [InlineData("170:0 30:1", 30)]
    [InlineData("160:1 200:1", 180)]
    [InlineData("0:0.0002 90:0.0001", 29.3f)]
    public void A_group_looks_where_its_members_look(string members, float expected)
    {
        var group = target.Node.Add<VCETargetGroup>();
        group.m_RotationMode = VCETargetGroup.RotationMode.GroupAverage;
        group.m_Targets = [.. members.Split(' ').Select(member =>
        {
            var parts = member.TrimStart('-').Split(':');
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.Parse(parts[0]) * MathF.PI / 180);
            var place = new Node("member").Transform;
            place.Rotation = member[0] == '-' ? -turn : turn;
            return new VCETargetGroup.Target { target = place, weight = float.Parse(parts[1]) };
        })];
        world.RunFrames();
        Assert.Equal(expected, target.Euler.Y, 0.1f);
    }

    [Fact]
    public void An_orbiting_camera_goes_back_behind_its_target_the_shorter_way()
    {
        var stage = Add<OrbitalTransposer>();
        (stage.m_XDamping, stage.m_YDamping, stage.m_ZDamping) = (0, 0, 0);
        stage.m_XAxis.Value = 350;
        target.Euler = new(0, 10, 0);
        var headings = new List<float>();
        for (var i = 0; i < 120; i++)
        {
            world.RunFrames();
            headings.Add(stage.m_XAxis.Value);
        }
        Assert.Equal(350, headings[25]);
        Assert.All(headings, heading => Assert.InRange(heading, 349.9f, 360.1f));
        AssertNear(target.Position - target.Forward * 10, camera.Transform.Position, 0.05f);
    }

    [Fact]
    public void A_trembling_camera_stays_where_the_other_stages_put_it()
    {
        camera = world.Add(40);
        camera.Node.Add<HardLockToTarget>();
        camera.Node.Add<SameAsFollowObject>();
        var noise = camera.Node.Add<BasicNoisePerlin>();
        noise.m_NoiseProfile = DataAsset.Create<NoiseSettings>();
        StoredText.ReadFields(noise.m_NoiseProfile, """{"m_Position":[{"X":{"Amplitude":1,"Frequency":3}}]}""");
        Extend();
        target.Euler = new(0, 90, 0);
        var places = new List<Vector3>();
        for (var i = 0; i < 300; i++)
        {
            world.RunFrames();
            places.Add(camera.Transform.Position);
        }
        Assert.All(places, place => Assert.True(Math.Abs(place.Z) <= 0.5f && Math.Abs(place.X) < 0.001f && place.Y == 0));
        Assert.True(places.Max(place => place.Z) - places.Min(place => place.Z) > 0.2f);
    }

    /// <summary>Below a node that moves, for two minutes.</summary>
    [Fact]
    public void A_camera_that_only_trembles_stays_with_its_node()
    {
        var noise = Add<BasicNoisePerlin>();
        noise.m_NoiseProfile = DataAsset.Create<NoiseSettings>();
        const string Layer = """[{"X":{"Amplitude":1,"Frequency":3},"Y":{"Amplitude":1,"Frequency":2}}]""";
        StoredText.ReadFields(noise.m_NoiseProfile, $$"""{"m_Position":{{Layer}},"m_Orientation":{{Layer}}}""");
        var cart = new Node("cart").Transform;
        camera.Transform.SetParent(cart, keepWorld: true);
        for (var i = 0; i < 3600; i++)
        {
            cart.Position += Vector3.UnitX;
            if (i == 1800) (camera.Transform.LocalPosition, camera.Transform.LocalRotation) = (new(0, 50, 0), Rotations.FromEuler(new(0, 90, 0)));
            world.RunFrames();
            var (place, ahead) = i < 1800 ? (Vector3.Zero, Vector3.UnitZ) : (new(0, 50, 0), Vector3.UnitX);
            Assert.InRange(Vector3.Distance(camera.Transform.LocalPosition, place), 0, 0.8f);
            Assert.InRange(EngineVectorExtensions.Angle(camera.Transform.Forward, ahead), 0, 1);
        }
    }

    private T Add<T>() where T : VisualCameraComponentBase
    {
        camera = world.Add(40);
        camera.Transform.Position = Vector3.Zero;
        var stage = camera.Node.Add<T>();
        Extend();
        return stage;
    }

    /// <summary>The stages are taken when the extension comes.</summary>
    private void Extend()
    {
        var extension = camera.Node.Add<VisualCameraExtension>();
        (extension.FollowTarget, extension.LookAtTarget) = (target, target);
        camera.IsAddExtension = true;
    }

    private void AssertSeenAt(float? x, float? y)
    {
        var seen = world.Main.WorldToViewport(target.Position);
        if (x is { } across) Assert.Equal(across, seen.X, 0.003f);
        if (y is { } down) Assert.Equal(down, 1 - seen.Y, 0.003f);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float distance) =>
        Assert.True(Vector3.Distance(expected, actual) <= distance, $"{actual} is not {expected}");
}
