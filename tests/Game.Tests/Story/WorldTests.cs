using Engine.Input;
using Engine.Physics;
using Game.Story.World;

namespace Game.Tests.Story;

public sealed class WorldTests : IDisposable
{
    private readonly GameWorld game = new();

    public WorldTests() => game.Finish();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Zones_show_the_world_their_own_way()
    {
        var (rig, walker) = (new Node("rig"), new Node("walker"));
        var camera = new Node("camera", rig.Transform);
        var view = camera.Add<Camera>();
        var follower = camera.Add<WorldCamera>();
        var zones = walker.Add<WorldCameraControl>();
        game.World.RunFrames();
        (follower.Target, follower.DisablePositionSynchronization, zones.CurrentBindCamera) = (walker.Transform, false, follower);
        var (near, far) = (Zone("CameraController_near", new(0, 2, -4), 30), Zone("CameraController_far", new(0, 6, -12), 20));

        walker.Transform.Position = new(5, 0, 0);
        zones.Entered(near);
        Assert.Equal((new Vector3(5, 2, -4), 30f), (camera.Transform.Position, view.FieldOfView));
        zones.Entered(far);
        Assert.Equal(0.01f, follower.CurrentLerpTime);
        game.World.RunFrames(269);
        Assert.False(follower.IsInNormalLerpStatus);
        game.World.RunFrames();
        Assert.True(follower.IsInNormalLerpStatus);
        Assert.Equal(20, view.FieldOfView, 0.1f);
        zones.Left(far);
        game.World.RunFrames(400);
        Assert.Equal(30, view.FieldOfView, 0.1f);

        follower.SetHorizontal(true, 10, 0);
        walker.Transform.Position = new(40, 3, 8);
        game.World.RunFrames(200);
        Assert.True((rig.Transform.Position - new Vector3(10, 0, 0)).Length() < 0.01f);
    }

    [Theory]
    [InlineData(300, 0, 100, 0)]
    [InlineData(30, 40, 30, 40)]
    [InlineData(300, 400, 51.87f, 85.50f)]
    public void The_knob_stays_in_its_circle(float x, float y, float knobX, float knobY)
    {
        var touch = new Node("joystick", new Node("canvas").Add<UiRect>()).Add<WorldTouch>();
        (touch.MoveTarget, touch.LimitDistance, touch.DragEndResetPos) = (new Node("knob").Add<UiRect>(), 100, true);
        touch.OnBeginDrag(touch.Node, new());
        touch.OnDrag(touch.Node, new() { Delta = new(x, y) });
        var knob = touch.MoveTarget.AnchoredPosition;
        Assert.True((knob - new Vector2(knobX, knobY)).Length() < 0.01f, $"{knob}");
        Assert.Equal(MathF.Atan2(knob.X, knob.Y) * 180 / MathF.PI, touch.TouchAngle, 0.01f);
        touch.OnEndDrag();
        Assert.Equal(default, touch.MoveTarget.AnchoredPosition);
    }

    private static HitBox Zone(string name, Vector3 eye, float fieldOfView)
    {
        var zone = new Node(name) { Layer = Layers.Number("Scene") };
        var preset = new Node("view", zone.Transform);
        preset.Transform.LocalPosition = eye;
        preset.Add<Camera>().FieldOfView = fieldOfView;
        return zone.Add<HitBox>();
    }
}
