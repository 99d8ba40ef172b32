/*
 * Computes the geometry that the path search and the camera rotation need: the nearest place on a
 * segment, a projection onto a plane, and angles in degrees. Zero vectors and very short segments
 * are caught before a division, so they give 0 instead of NaN.
 */
namespace Game.Cameras.Motion;

public static class EngineVectorExtensions
{
    public const float Epsilon = 0.0001f;

    /// <summary>How far along the segment, from 0 to 1, the point nearest to p lies.</summary>
    public static float ClosestPointOnSegment(this Vector3 p, Vector3 s0, Vector3 s1)
    {
        var way = s1 - s0;
        var length = way.LengthSquared();
        // The length is still squared here, so a segment shorter than 0.01 counts as a point.
        return length < Epsilon ? 0 : Math.Clamp(Vector3.Dot(p - s0, way) / length, 0, 1);
    }

    public static float ClosestPointOnSegment(this Vector2 p, Vector2 s0, Vector2 s1) =>
        new Vector3(p, 0).ClosestPointOnSegment(new(s0, 0), new(s1, 0));

    /// <summary>
    /// Expects a normal of length 1; a longer one takes away too much.
    /// </summary>
    public static Vector3 ProjectOntoPlane(this Vector3 v, Vector3 planeNormal) => v - Vector3.Dot(v, planeNormal) * planeNormal;

    public static bool AlmostZero(this Vector3 v) => v.LengthSquared() < Epsilon * Epsilon;

    /// <summary>In degrees, from 0 to 180.</summary>
    public static float Angle(Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)));

    /// <summary>In degrees, as seen against the normal; opposite directions are 180 apart.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 refNormal)
    {
        (from, to) = (Unit(from), Unit(to));
        var side = Vector3.Dot(Vector3.Cross(from, to), refNormal);
        // Parallel directions have no side, so the dot product tells 0 from 180.
        if (Math.Abs(side) < Epsilon) return Vector3.Dot(from, to) < 0 ? 180 : 0;
        // From Z to X about Y gives 90, from X to Z gives -90.
        return side < 0 ? -Angle(from, to) : Angle(from, to);
    }

    private static Vector3 Unit(Vector3 v) => v == Vector3.Zero ? v : Vector3.Normalize(v);
}
