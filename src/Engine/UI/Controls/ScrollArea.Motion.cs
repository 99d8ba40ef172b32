namespace Engine.UI.Controls;

public partial class ScrollArea
{
    /// <summary>Units a second below which a fling rests.</summary>
    private const float Rest = 1;

    /// <summary>How quickly the speed follows the finger, a second.</summary>
    private const float SpeedFollows = 10;

    private const float Resistance = 0.55f;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private void Move(Vector2 way)
    {
        if (way == Vector2.Zero || Content is not { } moved) return;
        moved.AnchoredPosition += way;
        isBetweenPixels = true;
    }

    /// <summary>Texts are sharp on whole pixels only.</summary>
    private void Settle(UiRect moved)
    {
        isBetweenPixels = false;
        var scale = Canvas.Above(Transform) is { } canvas ? canvas.ScaleFactor : 1;
        var place = moved.AnchoredPosition * scale;
        var way = (new Vector2(MathF.Round(place.X), MathF.Round(place.Y)) - place) / scale;
        if (BeyondEdge(way) == Vector2.Zero) moved.AnchoredPosition += way;
    }

    private (Vector2 Low, Vector2 Size) ContentInView()
    {
        var rect = Content!.Rect;
        var bounds = new Bounds(new(rect.Center, 0), new(rect.Size / 2, 0)).Transformed(CanvasSpace.Of(Content, View));
        return (new(bounds.Min.X, bounds.Min.Y), new(bounds.Extents.X * 2, bounds.Extents.Y * 2));
    }

    /// <summary>How far the content would stand beyond the place where it rests, after a move.</summary>
    private Vector2 BeyondEdge(Vector2 way)
    {
        var (low, size) = ContentInView();
        var view = View.Rect;
        low += way;
        return new Vector2(
            Beyond(low.X, size.X, view.X, view.Width, false),
            Beyond(low.Y, size.Y, view.Y, view.Height, true)) * Axes;
    }

    /// <summary>Content that is smaller than the view rests at the left and at the top.</summary>
    private static float Beyond(float low, float size, float viewLow, float viewSize, bool restsHigh)
    {
        float first = viewLow, last = viewLow + viewSize - size;
        if (size <= viewSize) return low - (restsHigh ? last : first);
        return low > first ? low - first : low < last ? low - last : 0;
    }

    /// <summary>What is seen of a pull beyond an edge.</summary>
    private static float GiveWay(float beyond, float length) =>
        length <= 0 ? 0 : (1 - 1 / (Math.Abs(beyond) * Resistance / length + 1)) * length * Math.Sign(beyond);

    /// <summary>More content or a smaller view takes away the edge beyond which it was pulled: nothing draws it back any more.</summary>
    private void FollowEdges(UiRect moved)
    {
        if (pulled == Vector2.Zero || (moved.Rect.Size, View.Rect.Size) == (told.Content, told.View) || BeyondEdge(Vector2.Zero) != Vector2.Zero) return;
        if (velocity.X * pulled.X < 0) velocity.X = 0;
        if (velocity.Y * pulled.Y < 0) velocity.Y = 0;
        pulled = Vector2.Zero;
        (contentStart, pointerStart) = (moved.AnchoredPosition, pointer);
    }

    private void FollowDrag(UiRect moved, float seconds)
    {
        if (seconds <= 0) return;
        var speed = (moved.AnchoredPosition - lastPlace) / seconds;
        velocity = DecelerationRate > 0 ? Vector2.Lerp(velocity, speed, Math.Min(1, seconds * SpeedFollows)) : Vector2.Zero;
    }

    private void Glide(float seconds)
    {
        var beyond = pulled = BeyondEdge(Vector2.Zero);
        if (beyond == Vector2.Zero && velocity == Vector2.Zero)
        {
            if (isBetweenPixels) Settle(Content!);
            return;
        }
        var way = new Vector2(Glide(ref velocity.X, beyond.X, seconds), Glide(ref velocity.Y, beyond.Y, seconds)) * Axes;
        if (!(Elasticity > 0))
        {
            var stopped = BeyondEdge(way);
            if (stopped.X != 0) velocity.X = 0;
            if (stopped.Y != 0) velocity.Y = 0;
            way -= stopped;
        }
        Move(way);
    }

    /// <summary>Beyond an edge a spring that never swings, else an even loss of speed.</summary>
    private float Glide(ref float speed, float beyond, float seconds)
    {
        if (beyond != 0 && Elasticity > 0)
        {
            var stiffness = 2 / Elasticity;
            var decay = MathF.Exp(-stiffness * seconds);
            var pull = speed + stiffness * beyond;
            var left = (beyond + pull * seconds) * decay;
            speed = (speed - pull * stiffness * seconds) * decay;
            if (Math.Abs(left) >= 0.01f || Math.Abs(speed) >= Rest) return left - beyond;
            speed = 0;
            return -beyond;
        }
        speed = DecelerationRate > 0 ? speed * MathF.Pow(DecelerationRate, seconds) : 0;
        if (Math.Abs(speed) < Rest) speed = 0;
        return speed * seconds;
    }
}
