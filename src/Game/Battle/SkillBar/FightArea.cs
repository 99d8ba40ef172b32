/// <summary>The ground on which a stage is fought: a rectangle around a point.</summary>
internal readonly record struct FightArea(Vector3 Place, Vector2 Half, Vector3 Centre)
{
    private const float Margin = 0.1f;

    public static FightArea Of(monster_group_cfg stage)
    {
        var half = stage.Pos_Cfg is { } places ? new Vector2((float)places.FightAreaWidth, (float)places.FightAreaHeight) : default;
        var centre = QVUtils.ToVector3U(stage.GetCenterPos());
        return new(centre, half, centre);
    }

    /// <summary>A point outside moves to where the way to it leaves the area.</summary>
    public Vector3 Hold(Vector3 ground)
    {
        var from = new Vector2(Inside(Centre.X - Place.X, Half.X), Inside(Centre.Z - Place.Z, Half.Y));
        var to = new Vector2(ground.X - Place.X, ground.Z - Place.Z);
        ReadOnlySpan<Vector2> corners = [new(-Half.X, Half.Y), new(Half.X, Half.Y), new(Half.X, -Half.Y), new(-Half.X, -Half.Y)];
        var nearest = 999f;
        for (var i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            if (!Crosses(from, to, a, b, out var at)) continue;
            var distance = Vector2.Distance(to, Closest(a, b, to));
            if (distance >= nearest || at == Vector2.Zero) continue;
            nearest = distance;
            ground = new Vector3(at.X, 0, at.Y) + Place;
        }
        return ground;
    }

    private static float Inside(float value, float half) => value >= half ? half - Margin : value <= -half ? Margin - half : value;

    private static bool Crosses(Vector2 p1, Vector2 p2, Vector2 a, Vector2 b, out Vector2 at)
    {
        float sideA = Cross(p2 - p1, a - p1), sideB = Cross(p2 - p1, b - p1), side1 = Cross(b - a, p1 - a), side2 = Cross(b - a, p2 - a);
        var doCross = sideA * sideB < 0 && side1 * side2 < 0;
        at = doCross ? p1 + (p2 - p1) * (side1 / (side1 - side2)) : default;
        return doCross;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vector2 Closest(Vector2 a, Vector2 b, Vector2 p) => a + (b - a) * Math.Clamp(Vector2.Dot(p - a, b - a) / (b - a).LengthSquared(), 0, 1);
}
