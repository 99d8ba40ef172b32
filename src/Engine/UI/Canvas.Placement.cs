/*
 * Fits an outermost canvas that is not in world mode to the window or to the view of its camera.
 * PlaceAll and the setters of the class end in Place, which filters and guards; PlaceNow sizes the
 * rectangle in canvas units, then PutOnScreen or PutBefore turns, moves and scales it. Size times
 * scale covers the view: 1920 pixels at a factor of 1.5 make 1280 units.
 */
namespace Engine.UI;

public sealed partial class Canvas
{
    private Vector2 placedPixels;
    private float placedScale;
    private bool isPlacing;

    /// <summary>Canvases follow the window, their scaler and their camera.</summary>
    internal static void PlaceAll()
    {
        // Counted by index, because listeners that run during a placement can switch canvases on
        // or off, and a changed list would make foreach throw.
        for (var i = 0; i < Enrolled.Count; i++) Boundary.Call(Enrolled[i], nameof(Place), static canvas => canvas.Place());
    }

    private void Place()
    {
        if (!IsSwitchedOn || isPlacing || Outer is not null || mode == CanvasMode.World || !IsFirst) return;
        // Listeners told of the new size may set ScaleFactor or Mode, which calls Place again; the
        // flag ends that loop.
        isPlacing = true;
        try
        {
            PlaceNow();
        }
        finally
        {
            isPlacing = false;
        }
    }

    private void PlaceNow()
    {
        var by = EffectiveMode == CanvasMode.Camera ? Camera : null;
        var pixels = by == null ? new Vector2(Screen.Width, Screen.Height) : by.PixelSize;
        // Writes the field, as the property would call Place; the lower limit keeps the division
        // below finite.
        if (Node.Get<CanvasScaler>() is { Enabled: true } scaler) scaleFactor = Math.Max(1e-3f, scaler.FactorFor(pixels));

        var size = pixels / scaleFactor;
        UiRect.SetSize(size);
        // whoever heard of the size may have destroyed one of the two
        if (!IsSwitchedOn || by is { IsGone: true }) return;
        if (by == null) PutOnScreen(pixels);
        else PutBefore(by, pixels);

        if (placedPixels == pixels && placedScale == scaleFactor) return;
        (placedPixels, placedScale) = (pixels, scaleFactor);
        RedrawTexts();
    }

    /// <summary>World units are pixels.</summary>
    private void PutOnScreen(Vector2 pixels)
    {
        Transform.Rotation = Quaternion.Identity;
        Transform.Position = new(pixels * UiRect.Pivot, 0);
        SetWorldScale(new(scaleFactor));
    }

    private void PutBefore(Camera by, Vector2 pixels)
    {
        var corner = by.ScreenToWorld(new(0, 0, planeDistance));
        var across = by.ScreenToWorld(new(pixels.X, 0, planeDistance)) - corner;
        var up = by.ScreenToWorld(new(0, pixels.Y, planeDistance)) - corner;
        Transform.Rotation = by.Transform.Rotation;
        Transform.Position = corner + across * UiRect.Pivot.X + up * UiRect.Pivot.Y;
        // World units for one canvas unit: a view 10 high over 1080 pixels at 1.5 gives about
        // 0.0139, and 720 units fill it.
        var height = up.Length() * scaleFactor / pixels.Y;
        SetWorldScale(new(across.Length() * scaleFactor / pixels.X, height, height));
    }

    private void SetWorldScale(Vector3 scale)
    {
        // The parent's scale is divided out, except on an axis where it is zero.
        var above = Transform.ParentOrNull is { } parent ? parent.WorldScale : Vector3.One;
        Transform.LocalScale = new(
            above.X == 0 ? scale.X : scale.X / above.X,
            above.Y == 0 ? scale.Y : scale.Y / above.Y,
            above.Z == 0 ? scale.Z : scale.Z / above.Z);
    }

    /// <summary>Glyphs are made for one scale and stand on whole pixels.</summary>
    private void RedrawTexts()
    {
        var labels = Lists<Label>.Take();
        Node.GetAll(labels, Reach.Below);
        foreach (var label in labels)
        {
            label.SetVerticesDirty();
            label.SetLayoutDirty();
        }
        Lists<Label>.Return(labels);
    }
}
