using Game.Cameras;
using Game.Scenery.Lights;

namespace Game.Tests.Cameras;

public sealed class HandOverTests : IDisposable
{
    private readonly CameraWorld world = new();

    public void Dispose() => world.Dispose();

    /// <param name="steps">"+20:3" a camera at 20 of level 3, "-20" switched off, "20=5" its level, "20!" solo, "20." not solo any more.</param>
    [Theory]
    [InlineData("+20:0 +30:1 +40:0", "20 30 30")]
    [InlineData("+20:10 +30:1 30! 30. ", "20 20 30 20")]
    [InlineData("+20:1 +30:2 20! 30! 30=0 ", "20 30 20 30 20")]
    [InlineData("+20:1 +30:2 -30 20=-1 -20", "20 30 20 20 20")]
    [InlineData("+20:1 +30:1 -30 +40:1", "20 30 20 40")]
    public void The_highest_camera_leads_and_the_last_one_to_leave_stays(string steps, string places)
    {
        var cameras = new Dictionary<string, VisualCamera>();
        var seen = new List<float>();
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var name = step.TrimStart('+', '-')[..2];
            if (step[0] == '+') cameras[name] = world.Add(float.Parse(name), float.Parse(step[4..]));
            else if (step[0] == '-') cameras[name].Enabled = false;
            else if (step[2] == '=') cameras[name].Level = float.Parse(step[3..]);
            else cameras[name].Solo = step[2] == '!';
            seen.Add(world.Main.Transform.Position.X);
            Assert.Equal(world.Main.Transform.Position.X, world.Main.FieldOfView);
        }
        Assert.Equal(places.Split(' ').Select(float.Parse), seen);
        Assert.All(cameras.Values, camera => Assert.False(camera.CrrentCamera!.Enabled));
    }

    [Theory]
    [InlineData(true, 0f, 40f, 40f)]
    [InlineData(true, 0.5f, 20f, 40f)]
    [InlineData(false, 0.5f, 40f, 50f)]
    [InlineData(true, 3f, 40f, 40f)]
    public void Places_and_lenses_are_eased_by_turns(bool flag, float interpolation, float place, float view)
    {
        var camera = world.Add(40);
        world.Main.Transform.Position = Vector3.Zero;
        world.Main.FieldOfView = 60;
        (camera.IgnoreInterpolationOnce, camera.Interpolation) = (flag, interpolation);
        world.RunFrames();
        Assert.Equal((place, view), (world.Main.Transform.Position.X, world.Main.FieldOfView));
    }

    [Fact]
    public void A_camera_tagged_as_the_main_one_is_no_virtual_camera_and_one_that_left_early_never_joins()
    {
        var wrong = new Node("wrong") { Tag = Camera.MainTag, Active = false };
        wrong.Add<Camera>();
        wrong.Add<VisualCamera>();
        wrong.Active = true;
        Assert.True(wrong.Get<VisualCamera>() == null);
        Assert.True(wrong.Get<Camera>()!.Enabled);
        Assert.Contains("*** VisualCamera不能定义Tag为MainCamera!", Assert.Single(world.World.TakeErrors()));

        world.Rig.Node.DestroyNow();
        wrong.DestroyNow();
        var early = world.Add(20);
        early.Node.DestroyNow();
        world.Add(30);
        world.RunFrames();
        Assert.Equal(30, world.Main.Transform.Position.X);
        Assert.Empty(world.World.TakeErrors());
    }

    [Fact]
    public void Other_cameras_see_what_the_main_one_sees_and_drawing_stops_while_a_view_covers_the_world()
    {
        var other = new Node("other").Add<Camera>();
        other.Near = 2;
        world.Rig.AddSubCamera(other);
        world.Add(25);
        world.RunFrames();
        Assert.Equal(new(25, 0, 0), other.Transform.Position);
        Assert.Equal(world.Main.Projection, other.Projection);
        Assert.Equal(2, other.Near);

        world.Main.CullingMask = 6;
        var views = new[] { new Node("one"), new Node("two") }.Select(node => node.Add<GraphicDrawObstruction>()).ToArray();
        var twin = views[0].Node.Add<GraphicDrawObstruction>();
        Assert.Equal(0, world.Main.CullingMask);
        views[0].Enabled = views[1].Enabled = false;
        Assert.Equal(0, world.Main.CullingMask);
        twin.Node.Active = false;
        Assert.Equal(6, world.Main.CullingMask);
    }

    [Fact]
    public void The_scenes_light_keeps_its_place_in_the_view()
    {
        var camera = world.Add(30);
        camera.Transform.Euler = new(10, 90, 0);
        var light = new Node("light").Add<CustomLightInfo>();
        world.RunFrames();
        Assert.Equal(new Vector3(44.5f, 122, 0), light.Transform.Euler, Within(0.01f));

        (light.IsAutoAngle, light.IsDialogueAutoAngle) = (false, true);
        world.RunFrames();
        var before = Vector3.Transform(light.Transform.Forward, Quaternion.Inverse(camera.Transform.Rotation));
        camera.Transform.Euler = new(-20, 200, 0);
        world.RunFrames();
        Assert.Equal(before, Vector3.Transform(light.Transform.Forward, Quaternion.Inverse(camera.Transform.Rotation)), Within(0.001f));
    }

    [Fact]
    public void A_steady_frame_of_the_rig_allocates_nothing()
    {
        world.Rig.AddSubCamera(new Node("other").Add<Camera>());
        for (var i = 20; i < 30; i++) world.Add(i, i);
        new Node("light").Add<CustomLightInfo>();
        world.RunFrames(60);
        Assert.Equal(0, Allocations.Least(() => world.RunFrames(30)));
    }

    private static Func<Vector3, Vector3, bool> Within(float distance) => (a, b) => Vector3.Distance(a, b) <= distance;
}
