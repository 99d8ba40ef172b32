namespace Engine.UI;

/// <summary>
/// A transform with a size. The anchors cut a rectangle out of the parent's; the own one hangs on it by position and size difference.
/// </summary>
public partial class UiRect : Transform, IHierarchyListener
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    private Vector2 anchoredPosition, sizeDelta = new(100);
    private float depth;

    private Vector2 size;
    private bool isSizeKnown;

    [Stored]
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    [Stored]
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    [Stored]
    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>From the point that lies in the anchor rectangle as the pivot lies in the own one.</summary>
    [Stored]
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            ThrowIfGone();
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            PlacementChanged();
        }
    }

    [Stored]
    public Vector3 AnchoredPosition3D
    {
        get => new(anchoredPosition, depth);
        set
        {
            ThrowIfGone();
            if (AnchoredPosition3D == value) return;
            (anchoredPosition, depth) = (new(value.X, value.Y), value.Z);
            PlacementChanged();
        }
    }

    /// <summary>The own size minus that of the anchor rectangle.</summary>
    [Stored]
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Change(ref sizeDelta, value);
    }

    /// <summary>From the lower left anchor corner to the own one.</summary>
    [Stored]
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var difference = value - OffsetMin;
            AnchoredPosition += difference * (Vector2.One - pivot);
            SizeDelta -= difference;
        }
    }

    /// <summary>From the upper right anchor corner to the own one.</summary>
    [Stored]
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var difference = value - OffsetMax;
            AnchoredPosition += difference * pivot;
            SizeDelta += difference;
        }
    }

    /// <summary>In the own space, so the pivot lies at the origin.</summary>
    public Rect Rect
    {
        get
        {
            ThrowIfGone();
            var own = Size;
            return new(-pivot.X * own.X, -pivot.Y * own.Y, own.X, own.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            ThrowIfGone();
            return new(AnchorPoint + anchoredPosition, depth);
        }
        set
        {
            // Known from the start, so that later changes are told from the first reading.
            _ = Size;
            AnchoredPosition3D = new(new Vector2(value.X, value.Y) - AnchorPoint, value.Z);
        }
    }

    /// <summary>The layout work that starts here, made when it is first marked.</summary>
    internal LayoutPass? LayoutPass { get; set; }

    private Vector2 Size
    {
        get
        {
            if (isSizeKnown) return size;
            size = ComputeSize();
            isSizeKnown = true;
            return size;
        }
    }

    private Vector2 ParentSize => ParentOrNull is UiRect parent ? parent.Size : default;

    /// <summary>Where the anchored position counts from, in the parent's space.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            if (ParentOrNull is not UiRect parent) return default;
            return (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) * parent.Size;
        }
    }

    /// <summary>The real size along an axis with the present anchors; 0 is x, 1 is y.</summary>
    public void SetSize(int axis, float value)
    {
        var fixedPart = (anchorMax - anchorMin) * ParentSize;
        SizeDelta = axis == 0 ? sizeDelta with { X = value - fixedPart.X } : sizeDelta with { Y = value - fixedPart.Y };
    }

    internal void SetSize(Vector2 value) => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;

    /// <summary>On one axis: both anchors, the size difference and the anchored position, told once.</summary>
    internal void Place(int axis, float anchor, float difference, float position)
    {
        ThrowIfGone();
        var before = (anchorMin, anchorMax, sizeDelta, anchoredPosition);
        anchorMin[axis] = anchorMax[axis] = anchor;
        sizeDelta[axis] = difference;
        anchoredPosition[axis] = position;
        if (before == (anchorMin, anchorMax, sizeDelta, anchoredPosition)) return;
        PlacementChanged();
        SizeMayHaveChanged();
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        var matrix = LocalToWorld;
        corners[0] = Vector3.Transform(new(rect.X, rect.Y, 0), matrix);
        corners[1] = Vector3.Transform(new(rect.X, rect.Top, 0), matrix);
        corners[2] = Vector3.Transform(new(rect.Right, rect.Top, 0), matrix);
        corners[3] = Vector3.Transform(new(rect.Right, rect.Y, 0), matrix);
    }

    void IHierarchyListener.ParentChanged() => SizeMayHaveChanged();

    void IHierarchyListener.ChildrenChanged() => Canvas.OrderChanged(this);

    protected override void OnEnable() => UiLayout.MarkParent(this);

    protected override void OnDisable() => UiLayout.MarkParent(this);

    internal override void OrderBelowChanged() => Canvas.OrderChanged(this);

    internal override void TakeOver(Transform old)
    {
        base.TakeOver(old);
        for (var i = 0; i < ChildCount; i++) (Child(i) as UiRect)?.SizeMayHaveChanged();
    }

    private void Change(ref Vector2 member, Vector2 value)
    {
        ThrowIfGone();
        if (member == value) return;
        member = value;
        PlacementChanged();
        SizeMayHaveChanged();
    }

    private Vector2 ComputeSize() => (anchorMax - anchorMin) * ParentSize + sizeDelta;

    /// <summary>Brings this rectangle and those that hang on it up to date, then tells whose size is another one.</summary>
    private void SizeMayHaveChanged()
    {
        if (isSizeKnown && ComputeSize() == size) return;
        var changed = Lists<UiRect>.Take();
        Spread(changed);
        foreach (var rect in changed) rect.TellSize();
        Lists<UiRect>.Return(changed);
    }

    private void Spread(List<UiRect> changed)
    {
        var present = ComputeSize();
        if (isSizeKnown && present == size) return;
        (size, isSizeKnown) = (present, true);
        PlacementChanged();
        changed.Add(this);
        for (var i = 0; i < ChildCount; i++) (Child(i) as UiRect)?.Spread(changed);
    }

    private void TellSize()
    {
        if (IsGone || !Node.IsActiveNow) return;
        if (!UiLayout.IsArranging) UiLayout.MarkParent(this);
        var listeners = Lists<Component>.Take();
        listeners.AddRange(Node.Components);
        foreach (var listener in listeners)
        {
            if (listener is IRectListener && !listener.IsGone)
                Boundary.Call(listener, nameof(IRectListener.RectSizeChanged), static c => ((IRectListener)c).RectSizeChanged());
        }
        Lists<Component>.Return(listeners);
    }
}
