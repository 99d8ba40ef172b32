using System.Diagnostics.CodeAnalysis;

namespace Game.Widgets.Buttons;

/// <summary>Follows the pointer within limits, and tells its owner.</summary>
public class LumoDrag : Component
{
    private const float NoLimit = 100000;

    /// <summary>The pointer's way, then the new place.</summary>
    public Action<float, float, float, float>? OnDragMoveEx;
    public Action? OnDragMove;
    public Action? OnDragBegin;
    public Action? OnDragEnd;
    public Action? OnClick;

    public bool DragEndResetPos;
    /// <summary>From where the drag began.</summary>
    public float LimitDistance = NoLimit;
    /// <summary>Lowest and highest place.</summary>
    public Vector2 LimitTopBottom = new(-NoLimit, NoLimit);
    public Vector2 LimitLeftRight = new(-NoLimit, NoLimit);
    [NotStored] public Vector2 DragBeginPos;
    /// <summary>The own rectangle when none is set.</summary>
    [Stored, AllowNull] public UiRect MoveTarget { get => field == null ? (UiRect)Transform : field; set; }

    public bool IsTouching { get; private set; }

    /// <summary>The last drag was not ended by the player: the window has lost its focus.</summary>
    public bool IsCancelled { get; private set; }

    /// <summary>Of the target's place around the origin: 0 is up, 90 right.</summary>
    public float TouchAngle => MathEx.AngleXY(Vector2.Zero, MoveTarget.AnchoredPosition);

    public void OnBeginDrag(PointerEvent? eventData)
    {
        IsTouching = true;
        DragBeginPos = MoveTarget.AnchoredPosition;
        OnDragBegin?.Invoke();
    }

    public void OnDrag(PointerEvent eventData)
    {
        var present = MoveTarget.AnchoredPosition;
        var next = present + eventData.Delta;
        if (next == present) return;
        if (Vector2.Distance(DragBeginPos, next) > LimitDistance)
            next = DragBeginPos + MathEx.ForwardXY(LimitDistance, MathEx.RadianUni(DragBeginPos, next));
        next = new(MathEx.Clamp(next.X, LimitLeftRight.X, LimitLeftRight.Y), MathEx.Clamp(next.Y, LimitTopBottom.X, LimitTopBottom.Y));
        MoveTarget.AnchoredPosition = next;
        if (OnDragMoveEx is { } moved)
            this.Tell(static way => way.moved(way.Delta.X, way.Delta.Y, way.next.X, way.next.Y), (moved, eventData.Delta, next), nameof(OnDragMoveEx));
        this.Tell(OnDragMove);
    }

    public void OnEndDrag(PointerEvent? eventData)
    {
        IsTouching = false;
        IsCancelled = eventData is { Cancelled: true };
        this.Tell(OnDragEnd);
        if (DragEndResetPos) MoveTarget.AnchoredPosition = DragBeginPos;
        DragBeginPos = Vector2.Zero;
    }

    public void OnClickListen(PointerEvent? eventData) => OnClick?.Invoke();

    protected override void OnCreate()
    {
        var pointer = EventTriggerListener.Get(Node);
        pointer.onDragBegin = (_, e) => OnBeginDrag(e);
        pointer.onDrag = (_, e) => OnDrag(e!);
        pointer.onDragEnd = (_, e) => OnEndDrag(e);
        pointer.onClick = (_, e) => OnClickListen(e);
    }

    protected override void OnDestroy() => (OnDragMoveEx, OnDragMove, OnDragBegin, OnDragEnd, OnClick) = (null, null, null, null, null);
}
