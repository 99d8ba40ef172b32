namespace Game.Story.World;

// Angles are measured from the right towards the top, in radians, from 0 to a full turn.
public sealed partial class WorldTouch
{
    private const float RadiansPerDegree = 0.017453292519943295f, DegreesPerRadian = 57.295776f;

    public static double DistanceTo(Vector2 t, Vector2 p) => Math.Sqrt(((double)t.X - p.X) * ((double)t.X - p.X) + ((double)t.Y - p.Y) * ((double)t.Y - p.Y));

    public static double radPOX(double x, double y)
    {
        var angle = Math.Atan2(y, x);
        return angle < 0 ? angle + 2 * Math.PI : angle;
    }

    public static Vector2 RotatePoint(Vector2 nowPos, Vector2 roCenterPos, double rad, bool isClockwise)
    {
        var way = nowPos - roCenterPos;
        var (sine, cosine) = Math.SinCos(radPOX(way.X, way.Y) + (isClockwise ? -rad : rad));
        return roCenterPos + new Vector2((float)cosine, (float)sine) * way.Length();
    }

    /// <summary>Onto the circle around the resting place, then into both ranges. Far out the way bends a little towards the vertical.</summary>
    private Vector2 Hold(Vector2 at)
    {
        var far = DistanceTo(DragBeginPos, at);
        if (far > LimitDistance)
        {
            at.X *= (float)(LimitDistance / far);
            at.Y *= (float)(LimitDistance / DistanceTo(DragBeginPos, at));
            var way = at - DragBeginPos;
            if (way != Vector2.Zero) at = DragBeginPos + Vector2.Normalize(way) * LimitDistance;
        }
        return new(MathEx.Clamp(at.X, LimitLeftRight.X, LimitLeftRight.Y), MathEx.Clamp(at.Y, LimitTopBottom.X, LimitTopBottom.Y));
    }
}
