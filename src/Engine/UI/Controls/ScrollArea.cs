namespace Engine.UI.Controls;

/// <summary>Moves a content that is larger than the view.</summary>
public partial class ScrollArea : UiComponent, IDragReady, IBeginDrag, IDrag, IEndDrag, IScroll
{
    private UiRect? content, viewport;
    private Vector2 velocity;
    private Vector2 pointerStart, contentStart, pointer, lastPlace, pulled;
    private bool isDragging, isBetweenPixels;
    private (Vector2 Place, Vector2 Content, Vector2 View) told;

    [Stored]
    public UiRect? Content
    {
        get => content == null ? null : content;
        set => content = value;
    }

    /// <summary>The own rectangle when none is set.</summary>
    [Stored]
    public UiRect? Viewport
    {
        get => viewport == null ? null : viewport;
        set => viewport = value;
    }

    [Stored] public bool Horizontal { get; set; } = true;
    [Stored] public bool Vertical { get; set; } = true;

    /// <summary>How softly the edges give way; 0 makes them hard.</summary>
    [Stored] public float Elasticity { get; set; } = 0.1f;

    /// <summary>What a second leaves of a fling's speed; 0 allows none.</summary>
    [Stored] public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units for each unit of the wheel.</summary>
    [Stored] public float WheelStep { get; set; } = 6;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>At most once a frame, whatever moved or resized the content.</summary>
    public Signal<Vector2> PositionChanged { get; set; } = new();

    /// <summary>(0, 0) is left and bottom, (1, 1) right and top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (Content is null) return new(0, 1);
            var (low, size) = ContentInView();
            var view = View.Rect;
            var hidden = size - view.Size;
            return new(
                hidden.X > 0 ? (view.X - low.X) / hidden.X : 0,
                hidden.Y > 0 ? (view.Y - low.Y) / hidden.Y : 1);
        }
        set
        {
            if (Content is null) return;
            var (low, size) = ContentInView();
            var view = View.Rect;
            var hidden = Vector2.Max(size - view.Size, Vector2.Zero);
            // from where the content rests: the left and the top
            var place = new Vector2(view.X - hidden.X * value.X, view.Top - size.Y + hidden.Y * (1 - value.Y));
            Move((place - low) * Axes);
        }
    }

    private protected UiRect View => Viewport ?? UiRect;

    public virtual void StopMovement() => velocity = Vector2.Zero;

    /// <summary>Puts the content there and stops it. A finger that holds it pulls on from there.</summary>
    public void Place(Vector2 place)
    {
        if (Content is not { } moved) return;
        var way = place - moved.AnchoredPosition;
        moved.AnchoredPosition = place;
        contentStart += way;
        lastPlace += way;
        StopMovement();
    }

    /// <summary>A touch stops a running fling.</summary>
    public virtual void OnDragReady(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) velocity = Vector2.Zero;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !Running || Content is not { } moved) return;
        // The movement of this frame counts already, or quick swipes would lose their beginning.
        if (!View.ScreenToLocal(e.Position - e.Delta, e.PressCamera, out pointerStart)) return;
        pointer = pointerStart;
        contentStart = moved.AnchoredPosition;
        isDragging = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!isDragging || e.Button != PointerButton.Left || Content is not { } moved) return;
        FollowEdges(moved);
        if (!View.ScreenToLocal(e.Position, e.PressCamera, out var now)) return;
        pointer = now;
        var way = contentStart + (pointer - pointerStart) * Axes - moved.AnchoredPosition;
        var beyond = pulled = BeyondEdge(way);
        way -= beyond;
        if (Elasticity > 0) way += Vector2.Create(GiveWay(beyond.X, View.Rect.Width), GiveWay(beyond.Y, View.Rect.Height));
        Move(way);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) isDragging = false;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        if (!Running || Content is null) return;
        var way = new Vector2(-e.Wheel.X, -e.Wheel.Y) * WheelStep;
        if (Horizontal && !Vertical && way.X == 0) way.X = -way.Y;
        way *= Axes;
        velocity = Vector2.Zero;
        Move(way - BeyondEdge(way));
    }

    protected override void OnDisable() => (isDragging, velocity) = (false, Vector2.Zero);

    protected override void OnLateUpdate()
    {
        if (Content is not { } moved) return;
        FollowEdges(moved);
        var seconds = Clock.RealDelta;
        if (isDragging) FollowDrag(moved, seconds);
        else if (seconds > 0) Glide(seconds);
        lastPlace = moved.AnchoredPosition;
        Tell(moved);
    }

    protected override void OnDestroy() => PositionChanged?.Clear();

    private void Tell(UiRect moved)
    {
        var present = (moved.AnchoredPosition, moved.Rect.Size, View.Rect.Size);
        if (present == told) return;
        told = present;
        PositionChanged?.Raise(NormalizedPosition);
    }
}
