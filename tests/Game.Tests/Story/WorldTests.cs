/*
 * Tests the two halves of walking through a world: a camera that follows a walker and changes its
 * view from zone to zone, and a joystick on the screen. The camera test hands zones straight to
 * the control and runs frames until the blend is over. The joystick tests send drags directly to
 * the component or move a simulated pointer across a canvas, where a press that stays put must
 * become a tap on the ground and one that moves must lead the knob. The joystick reports through
 * static callbacks, so the test that sets them also has to clear them.
 */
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
        // The camera hangs below the rig. Following the walker moves the rig, which is why the
        // limits further down are checked on the rig's position.
        var camera = new Node("camera", rig.Transform);
        var view = camera.Add<Camera>();
        var follower = camera.Add<WorldCamera>();
        var zones = walker.Add<WorldCameraControl>();
        game.World.RunFrames();
        (follower.Target, follower.DisablePositionSynchronization, zones.CurrentBindCamera) = (walker.Transform, false, follower);
        var (near, far) = (Zone("CameraController_near", new(0, 2, -4), 30), Zone("CameraController_far", new(0, 6, -12), 20));

        walker.Transform.Position = new(5, 0, 0);
        zones.Entered(near);
        // The first zone applies at once, without a frame: walker (5, 0, 0) plus the zone's eye
        // (0, 2, -4) gives (5, 2, -4).
        Assert.Equal((new Vector3(5, 2, -4), 30f), (camera.Transform.Position, view.FieldOfView));
        zones.Entered(far);
        Assert.Equal(0.01f, follower.CurrentLerpTime);
        // A change from one zone to another is blended and takes exactly 270 frames: it still runs
        // after 269 and is over one frame later.
        game.World.RunFrames(269);
        Assert.False(follower.IsInNormalLerpStatus);
        game.World.RunFrames();
        Assert.True(follower.IsInNormalLerpStatus);
        Assert.Equal(20, view.FieldOfView, 0.1f);
        // The near zone was entered first and never left, so its view of 30 comes back.
        zones.Left(far);
        game.World.RunFrames(400);
        Assert.Equal(30, view.FieldOfView, 0.1f);

        // The limits are given larger one first and must still hold: the walker's X of 40 stops at
        // 10, while his 3 and 8 on the other axes do not move the rig.
        follower.SetHorizontal(true, 10, 0);
        walker.Transform.Position = new(40, 3, 8);
        game.World.RunFrames(200);
        Assert.True((rig.Transform.Position - new Vector3(10, 0, 0)).Length() < 0.01f);
        follower.SetHorizontal(true, 2, 6);
        game.World.RunFrames(200);
        Assert.InRange(rig.Transform.Position.X, 1.9f, 6.1f);
        Assert.Empty(game.World.TakeErrors());
    }

    /// <summary>
    /// The limit is 100. A pull of (30, 40) is 50 long and stays as it is; (300, 0) is cut to (100,
    /// 0). (300, 400) also ends 100 long, but not at (60, 80): it is turned from about 36.9 to 31.2
    /// degrees away from straight up.
    /// </summary>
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
        // X comes first in Atan2, so the angle counts from straight up towards the right: (100, 0)
        // gives 90.
        Assert.Equal(MathF.Atan2(knob.X, knob.Y) * 180 / MathF.PI, touch.TouchAngle, 0.01f);
        // Swapped side limits must not upset a drag, and the knob must still return to the centre
        // when it ends.
        touch.LimitLeftRight = new(touch.LimitLeftRight.Y, touch.LimitLeftRight.X);
        touch.OnDrag(touch.Node, new());
        touch.OnEndDrag();
        Assert.Equal(default, touch.MoveTarget.AnchoredPosition);
    }

    [Fact]
    public void A_finger_either_leads_or_taps()
    {
        new Node("EventSystem").Add<EventSystem>();
        var canvas = new Node("Canvas").Add<Canvas>();
        canvas.Node.Add<GraphicRaycaster>();
        var root = new Node("joystick", canvas.Transform).Add<UiRect>();
        var rest = new Node("base", root).Add<UiRect>();
        var area = new Node("area", root).Add<UiRect>();
        area.SizeDelta = new(1280, 720);
        area.Node.Add<Image>();
        new Node("ground") { Layer = Layers.Number("Walk") }.Add<HitBox>().Size = new(100, 0.1f, 100);
        // The eye looks straight down from a height of 10, so the middle of the screen, (640,
        // 360), meets the ground at X and Z of 0.
        var eye = new Node("eye");
        (eye.Transform.Position, eye.Transform.Euler) = (new(0, 10, 0), new(90, 0, 0));
        var touch = root.Node.Add<WorldTouch>();
        (touch.MoveTarget, touch.rect_bg, touch.cam, touch.LimitDistance, touch.DragEndResetPos) = (new Node("knob", rest).Add<UiRect>(), rest, eye.Add<Camera>(), 80, true);
        List<string> heard = [];
        // Abs keeps a tiny negative value from being written as "-0.0", which would spoil the
        // comparison.
        WorldTouch.ConstLuaCallBack = (layer, name, x, _, z) => heard.Add($"{layer} {name} {MathF.Abs(x) + MathF.Abs(z):0.0}");
        WorldTouch.OnDragBegin = () => heard.Add("leads");
        WorldTouch.OnDragEnd = () => heard.Add("lets go");
        // The static callbacks are cleared in the finally block, so a failed assertion does not
        // leave them pointing at this test's list.
        try
        {
            game.Input.Move(640, 360);
            game.World.RunFrames(2);
            game.Input.Press();
            game.World.RunFrames(2);
            game.Input.Release();
            game.World.RunFrames(3);
            Assert.Equal(["Walk ground 0.0"], heard);

            game.Input.Press();
            game.World.RunFrames(2);
            game.Input.Move(740, 360);
            game.World.RunFrames(2);
            // The finger is now 200 to the right, but the knob stops at its limit of 80. Two moves
            // bring one "leads", and letting go after a drag is not a tap.
            game.Input.Move(840, 360);
            game.World.RunFrames(2);
            Assert.Equal((true, new Vector2(80, 0)), (touch.IsTouching, touch.MoveTarget.AnchoredPosition));
            game.Input.Release();
            game.World.RunFrames(2);
            Assert.Equal(["Walk ground 0.0", "leads", "lets go"], heard);
            Assert.Equal(default, touch.MoveTarget.AnchoredPosition);
        }
        finally
        {
            (WorldTouch.ConstLuaCallBack, WorldTouch.OnDragBegin, WorldTouch.OnDragEnd) = (null, null, null);
        }
    }

    /// <summary>
    /// A zone is a box with a camera below it, whose local position and field of view are the
    /// values the follower takes over.
    /// </summary>
    private static HitBox Zone(string name, Vector3 eye, float fieldOfView)
    {
        var zone = new Node(name) { Layer = Layers.Number("Scene") };
        var preset = new Node("view", zone.Transform);
        preset.Transform.LocalPosition = eye;
        preset.Add<Camera>().FieldOfView = fieldOfView;
        return zone.Add<HitBox>();
    }
}
