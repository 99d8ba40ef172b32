namespace Engine.UI.Graphics;

/// <summary>Shows what lies below it only within its rectangle.</summary>
public class RectMask : UiComponent, IRaycastFilter
{
    private Rect area;

    /// <summary>How far its middle stands off the root canvas.</summary>
    private float depth;
    private int areaSerial;

    /// <summary>The next rectangle above that cuts too.</summary>
    internal RectMask? Outer { get; set; }

    /// <summary>What is left of all cutting rectangles, in the root canvas's space.</summary>
    internal Rect Area
    {
        get
        {
            if (areaSerial == Canvas.Serial) return area;
            areaSerial = Canvas.Serial;
            return area = ComputeArea();
        }
    }

    public virtual bool IsRaycastLocationValid(Vector2 screen, Camera? camera) => UiRect.Contains(screen, camera);

    /// <summary>In the target's pixels; null when the area reaches behind the camera.</summary>
    internal PixelRect? GetScissor(Camera? camera, in Matrix4x4 rootToWorld)
    {
        var present = area;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? present.X : present.Right, (i & 2) == 0 ? present.Y : present.Top, depth);
            var point = Vector3.Transform(corner, rootToWorld);
            if (camera != null) point = camera.WorldToScreen(point);
            if (camera != null && point.Z <= 0) return null;
            var flat = new Vector2(point.X, point.Y);
            (low, high) = (Vector2.Min(low, flat), Vector2.Max(high, flat));
        }
        low = Vector2.Clamp(low, new(-1e6f), new(1e6f));
        high = Vector2.Clamp(high, new(-1e6f), new(1e6f));
        int left = (int)MathF.Round(low.X), bottom = (int)MathF.Round(low.Y);
        return new(left, bottom, (int)MathF.Round(high.X) - left, (int)MathF.Round(high.Y) - bottom);
    }

    protected override void OnEnable() => Canvas.OrderChangedBelow(Transform);

    protected override void OnDisable() => Canvas.OrderChangedBelow(Transform);

    private Rect ComputeArea()
    {
        if (Canvas.Above(Transform) is not { } canvas) return default;
        var rect = UiRect.Rect;
        var bounds = new Bounds(new(rect.Center, 0), new(rect.Size / 2, 0)).Transformed(CanvasSpace.Of(Transform, canvas.Root.Transform));
        depth = bounds.Center.Z;
        Vector2 low = new(bounds.Min.X, bounds.Min.Y), high = new(bounds.Max.X, bounds.Max.Y);
        if (Outer is { IsGone: false } outer)
        {
            var left = outer.Area;
            low = Vector2.Max(low, left.Position);
            high = Vector2.Min(high, new(left.Right, left.Top));
        }
        var size = Vector2.Max(high - low, Vector2.Zero);
        return new(low.X, low.Y, size.X, size.Y);
    }
}
