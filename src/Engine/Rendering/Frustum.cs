/*
 * Takes six planes out of a world-to-clip matrix and tests boxes against them; a box near a corner
 * of the view can pass although it lies outside.
 */
namespace Engine.Rendering;

/// <summary>The six planes that bound what a camera or light sees.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 m)
    {
        // With row vectors each column gives one clip coordinate, and inside means -w <= x <= w.
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        (left, right, bottom, top, near, far) = (w + x, w - x, w + y, w - y, w + z, w - z);
    }

    public bool Touches(in Bounds bounds)
    {
        Vector4 center = new(bounds.Center, 1), extents = new(bounds.Extents, 0);
        return Inside(near, center, extents) && Inside(left, center, extents) && Inside(right, center, extents)
            && Inside(bottom, center, extents) && Inside(top, center, extents) && Inside(far, center, extents);
    }

    /// <summary>
    /// Adds the box's reach toward the plane to the value at its center: for plane (1, 0, 0, 1),
    /// center x -3 and extent 2.5 give -3 + 1 + 2.5 = 0.5, which touches.
    /// </summary>
    private static bool Inside(in Vector4 plane, in Vector4 center, in Vector4 extents) =>
        Vector4.Dot(plane, center) + Vector4.Dot(Vector4.Abs(plane), extents) >= 0;
}
