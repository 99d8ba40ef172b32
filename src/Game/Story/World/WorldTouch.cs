using System.Collections;

namespace Game.Story.World;

/// <summary>
/// The joystick of the world map. Its base comes under the finger, the knob follows it within its bounds; a tap that is no drag
/// reaches the world behind. The second child takes the touches.
/// </summary>
public sealed partial class WorldTouch : Component
{
    private const float CONFIG_SCREEN_WIDTH = 1280, CONFIG_SCREEN_HEIGHT = 720, Reachable = 50;
    private static readonly string[] mTouchLayerMask = ["WorldObject", "Walk"];

    public static WorldTouchCompleteCallBack? ConstLuaCallBack;
    public static Action? OnDragBegin;
    public static Action? OnDragMove;
    public static Action? OnDragEnd;

    /// <summary>The finger's way, then the knob's place.</summary>
    public Action<float, float, float, float>? OnDragMoveEx;

    /// <summary>The knob.</summary>
    public UiRect? MoveTarget;
    public UiRect? rect_bg;
    public Camera? cam;

    /// <summary>How far the knob goes.</summary>
    public float LimitDistance = 100000;

    /// <summary>From and to.</summary>
    public Vector2 LimitLeftRight = new(-100000, 100000);
    public Vector2 LimitTopBottom = new(-100000, 100000);
    public bool DragEndResetPos;

    private Vector2 DragPos, DragBeginPos;
    private float UiRatio;
    private Routine? tapReport;

    public bool IsTouching { get; private set; }

    /// <summary>For the scripts.</summary>
    public bool IsDisabled { get; set; } = true;

    /// <summary>Where the knob leads in the world: degrees from the north, as the camera is turned.</summary>
    public float TouchAngle
    {
        get
        {
            var yaw = cam == null ? 0 : cam.Transform.Euler.Y * RadiansPerDegree;
            var way = RotatePoint(MoveTarget!.AnchoredPosition, Vector2.Zero, yaw, true);
            return MathF.Atan2(way.X, way.Y) * DegreesPerRadian;
        }
    }

    public void WorldTouchEnable(bool enable)
    {
        if (Node.Get<EventTriggerListener>() is { } listener) listener.Enabled = enable;
        if (!enable && DragEndResetPos) MoveTarget!.AnchoredPosition = DragBeginPos;
    }

    public void OnBeginDrag(Node go, PointerEvent? e)
    {
        if (e is null) return;
        UiRatio = Launcher.Inst is { UIScaler.MatchValue: > 0.5f } ? CONFIG_SCREEN_HEIGHT / Screen.Height : CONFIG_SCREEN_WIDTH / Screen.Width;
        StopRoutine(tapReport);
        if (rect_bg != null) rect_bg.AnchoredPosition = UiRatio * (e.Position - new Vector2(Screen.Width / 2, Screen.Height / 2));
        IsTouching = true;
        MoveTarget!.AnchoredPosition = DragPos = DragBeginPos;
        OnDragBegin?.Invoke();
    }

    public void OnDrag(Node go, PointerEvent? e)
    {
        if (!IsTouching || e is null) return;
        var way = e.Delta * UiRatio;
        if (DragPos + way == MoveTarget!.AnchoredPosition) return;
        DragPos += way;
        var knob = Hold(DragPos);
        MoveTarget.AnchoredPosition = knob;
        OnDragMoveEx?.Invoke(way.X, way.Y, knob.X, knob.Y);
        OnDragMove?.Invoke();
    }

    public void OnEndDrag(Node? go = null, PointerEvent? e = null)
    {
        if (!IsTouching) return;
        IsTouching = false;
        OnDragEnd?.Invoke();
        if (DragEndResetPos) MoveTarget!.AnchoredPosition = DragBeginPos;
        DragBeginPos = default;
    }

    public void OnClick(Node go, PointerEvent? e)
    {
        if (IsTouching || cam == null || !Rays.First(cam.ScreenToRay(Pointer.Position), out var hit, Reachable, Layers.Mask(mTouchLayerMask))) return;
        var tapped = hit.Shape.Node;
        tapReport = StartRoutine(Report(Layers.Name(tapped.Layer), tapped.Name, hit.Point));
    }

    protected override void OnCreate()
    {
        if (MoveTarget == null) MoveTarget = Transform as UiRect;
        if (Transform.ChildCount > 0) EventTriggerListener.Get(Transform.Child(0).Node);
        if (Transform.ChildCount < 2) return;
        var area = EventTriggerListener.Get(Transform.Child(1).Node);
        (area.onClick, area.onDrag, area.onDragBegin, area.onDragEnd) = (OnClick, OnDrag, OnBeginDrag, OnEndDrag);
    }

    protected override void OnDisable()
    {
        if (MoveTarget != null) MoveTarget.AnchoredPosition = default;
        OnEndDrag();
    }

    /// <summary>A drag that begins in the same frame takes it back.</summary>
    private static IEnumerator Report(string layer, string name, Vector3 at)
    {
        yield return Wait.EndOfFrame;
        ConstLuaCallBack?.Invoke(layer, name, at.X, at.Y, at.Z);
    }
}
