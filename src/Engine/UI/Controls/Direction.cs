namespace Engine.UI.Controls;

/// <summary>From the smallest value to the largest.</summary>
public enum Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

internal static class Directions
{
    public static int Axis(this Direction direction) => direction is Direction.LeftToRight or Direction.RightToLeft ? 0 : 1;

    public static bool IsReversed(this Direction direction) => direction is Direction.RightToLeft or Direction.TopToBottom;

    /// <summary>Puts the anchors of a rectangle around a part of its parent, counted along the direction.</summary>
    public static void Place(this Direction direction, UiRect rect, float from, float to)
    {
        if (direction.IsReversed()) (from, to) = (1 - to, 1 - from);
        (rect.AnchorMin, rect.AnchorMax) = direction.Axis() == 0
            ? (rect.AnchorMin with { X = from }, rect.AnchorMax with { X = to })
            : (rect.AnchorMin with { Y = from }, rect.AnchorMax with { Y = to });
    }

    /// <summary>Where a screen point lies between the ends of a rectangle; room is left for half a handle at both.</summary>
    public static bool TryGetShare(this Direction direction, UiRect track, Vector2 screen, Camera? camera, float handle, out float share)
    {
        share = 0;
        if (!track.ScreenToLocal(screen, camera, out var local)) return false;
        var rect = track.Rect;
        var (at, size) = direction.Axis() == 0 ? (local.X - rect.X, rect.Width) : (local.Y - rect.Y, rect.Height);
        share = size - handle > 0 ? Math.Clamp((at - handle / 2) / (size - handle), 0, 1) : 0;
        if (direction.IsReversed()) share = 1 - share;
        return true;
    }
}
