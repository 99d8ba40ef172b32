/*
 * Adds zoom to a scroll area by splitting it into a goal and an approach. The wheel, a pinch and
 * scripts end in setScale, which only clamps and stores the goal; OnUpdate then eases the
 * content's scale towards it, holds the content within its bounds and tells the scale hooks. The
 * drag methods keep the fingers in the order they came: one finger is passed to the base class as
 * a normal drag, a second one turns the gesture into a pinch.
 */
namespace Game.Widgets.Lists;

/// <summary>A scroll area that zooms with two fingers, the wheel or by script.</summary>
public class ScrollView : ScrollArea, IPointerClick
{
    private const int MostFingers = 2;
    /// <summary>
    /// How near the goal the scale must be for OnScaleEnd. The easing itself goes on until the two
    /// are nearly equal, so the content still changes a little after that hook.
    /// </summary>
    private const float Settled = 0.05f;

    private readonly List<PointerEvent> points = [];
    private TouchType touchType;
    /// <summary>
    /// scrolling spans the time from OnScaleBegin to OnScaleEnd; needScale keeps OnUpdate at work
    /// and is dropped only when the goal is reached.
    /// </summary>
    private bool scrolling, needScale;

    public bool enableScale;
    public float maxScale = 1;
    public float minScale = 0.1f;
    /// <summary>Taken off the zoomed size when the content is held within its bounds.</summary>
    public float scaleOffX;
    public float scaleOffY;
    /// <summary>Where the zoom leads.</summary>
    public float scaleZoom = 1;
    /// <summary>How quickly it gets there, a second.</summary>
    public float scaleInvSpeed = 6;
    /// <summary>Of the wheel for each step of 1.</summary>
    public float ScaleInvFactor = 100;
    /// <summary>Pixels between the fingers for each step of 1.</summary>
    public float ScaleInvFactorMobile = 1000;

    public Action<Vector2>? OnClickCallBack;
    public Action<float>? OnScaleBegin, OnScale, OnScaleEnd;

    public enum TouchType { Click, Move, Scale }

    /// <summary>The content's place after the last step.</summary>
    public Vector2 screenPoint { get; private set; }

    private bool isScrolling
    {
        get => scrolling;
        set
        {
            // Repeated calls of setScale during one zoom end here, so the begin hook is told once
            // and not for each wheel step.
            if (scrolling == value) return;
            scrolling = value;
            // Can only switch the flag on: the end of the hooks must not stop the rest of the
            // easing.
            needScale |= value;
            this.Tell(value ? OnScaleBegin : OnScaleEnd, scaleZoom);
        }
    }

    public void setScaleRange(float offX, float offY, float min, float max) =>
        (scaleOffX, scaleOffY, minScale, maxScale, enableScale) = (offX, offY, min, max, true);

    public void setScaleSpeed(float invSpeed, float invFactor, float invFactorMobile) =>
        (scaleInvSpeed, ScaleInvFactor, ScaleInvFactorMobile) = (invSpeed, invFactor, invFactorMobile);

    public void setScale(float scale)
    {
        // The goal comes first, because the begin hook that the next line may tell is given
        // scaleZoom.
        scaleZoom = MathEx.Clamp(scale, minScale, maxScale);
        isScrolling = true;
    }

    /// <summary>True when it zooms in.</summary>
    public bool toggleScale()
    {
        var zoomsIn = !isNearMaxScale();
        setScale(zoomsIn ? maxScale : minScale);
        return zoomsIn;
    }

    /// <summary>
    /// Compares the goal, not the present scale, so a toggle in the middle of a zoom turns it
    /// round. With a range of 0.1 to 1, a goal of 0.6 is near the maximum (0.5 against 0.4); the
    /// exact middle is not.
    /// </summary>
    public bool isNearMaxScale() => scaleZoom - minScale > maxScale - scaleZoom;

    /// <summary>
    /// The base class is not called, so the wheel does not scroll. A wheel Y of 1 with a factor of
    /// 100 raises the goal by 0.01, a wheel X of 1 lowers it by as much.
    /// </summary>
    public override void OnScroll(PointerEvent e) => setScale(scaleZoom - (e.Wheel.X - e.Wheel.Y) / ScaleInvFactor);

    public override void OnBeginDrag(PointerEvent e)
    {
        if (points.Count > MostFingers) return;
        points.Add(e);
        touchType = points.Count == 1 ? TouchType.Move : TouchType.Scale;
        if (points.Count == 1) base.OnBeginDrag(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        if (!points.Contains(e)) return;
        if (touchType != TouchType.Scale)
        {
            base.OnDrag(e);
            return;
        }
        // Measured from where the fingers were pressed, not from the last event, so each event
        // adds the whole difference: 200 pixels spread to 300 add 0.1 every time with a divisor of
        // 1000.
        var before = Vector2.Distance(points[0].PressPosition, points[1].PressPosition);
        if (before > 0) setScale(scaleZoom - (before - Vector2.Distance(points[0].Position, points[1].Position)) / ScaleInvFactorMobile);
        else points.Clear();
    }

    /// <summary>The finger that stays goes on moving the content.</summary>
    public override void OnEndDrag(PointerEvent e)
    {
        var finger = points.IndexOf(e);
        if (finger < 0) return;
        if (finger == 0)
        {
            base.OnEndDrag(e);
            // Leaves no momentum from the drag that the pinch interrupted.
            if (touchType == TouchType.Scale) StopMovement();
        }
        points.RemoveAt(finger);
        touchType = points.Count == 1 ? TouchType.Move : TouchType.Click;
        if (points.Count == 1) base.OnBeginDrag(points[0]);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (touchType == TouchType.Click) OnClickCallBack?.Invoke(e.Position);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Fingers still down would otherwise be counted in the next gesture.
        points.Clear();
        touchType = TouchType.Click;
    }

    protected override void OnUpdate()
    {
        if (!enableScale || !needScale || Content is not { } content) return;
        // Covers a share of the remaining way, so it slows towards the goal: at speed 6 and a
        // frame of 0.02 seconds it is 12 percent, from 1 towards 0.5 gives 0.94.
        var scale = MathEx.Lerp(content.LocalScale.X, scaleZoom, scaleInvSpeed * Clock.Delta);
        if (MathEx.Approximately(scale, scaleZoom)) needScale = false;
        content.LocalScale = new(scale, scale, 1);
        // How far the content may lie from the middle on each axis. A width of 1000 at scale 0.8
        // with an offset of 200 gives 300 to either side; Abs keeps the lower bound below the
        // upper one when the content is smaller than the offset.
        var most = Vector2.Abs(scale * content.Rect.Size - new Vector2(scaleOffX, scaleOffY)) / 2;
        var place = content.LocalPosition;
        screenPoint = Vector2.Clamp(new(place.X, place.Y), -most, most);
        content.LocalPosition = new(screenPoint, place.Z);
        if (!isScrolling) return;
        this.Tell(OnScale, scale);
        if (Math.Abs(scale - scaleZoom) < Settled) isScrolling = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        (OnClickCallBack, OnScaleBegin, OnScale, OnScaleEnd) = (null, null, null, null);
    }
}
