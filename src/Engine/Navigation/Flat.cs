namespace Engine.Navigation;

/// <summary>Geometry seen from above.</summary>
internal static class Flat
{
    /// <summary>Positive when b lies to the left of a, seen from the corner.</summary>
    public static float Turn(Vector3 corner, Vector3 a, Vector3 b) =>
        (a.X - corner.X) * (b.Z - corner.Z) - (a.Z - corner.Z) * (b.X - corner.X);

    public static float Distance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    /// <summary>Where the line from a point through another one crosses an edge; an end of the edge when it passes nearly there.</summary>
    public static Vector3 Cross(Vector3 from, Vector3 through, Vector3 start, Vector3 end)
    {
        const float near = 1e-4f;
        var (a, b) = (Turn(from, through, start), Turn(from, through, end));
        var crossing = a == b ? start : Vector3.Lerp(start, end, Math.Clamp(a / (a - b), 0, 1));
        if (Distance(crossing, start) < near) return start;
        return Distance(crossing, end) < near ? end : crossing;
    }

    /// <summary>The point on the other side of a line.</summary>
    public static Vector3 Mirror(Vector3 point, Vector3 start, Vector3 end)
    {
        var along = new Vector3(end.X - start.X, 0, end.Z - start.Z);
        var length = along.LengthSquared();
        if (length == 0) return point;
        var away = Turn(start, end, point) / length;
        return point + 2 * away * new Vector3(along.Z, 0, -along.X);
    }
}
