using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>The one form of all shapes: a box, grown by a radius. A ball has no box, a capsule a line.</summary>
internal readonly struct RoundedBox(Vector3 half, float radius) : ISupportMappable
{
    private readonly Vector3 half = half;
    private readonly float radius = radius;

    public bool IsEmpty => half.X <= 0 && half.Y <= 0 && half.Z <= 0 && radius <= 0;

    /// <summary>The radius of the largest ball in the middle.</summary>
    public float Core => Math.Min(half.X, Math.Min(half.Y, half.Z)) + radius;

    /// <summary>Half of the size of the box along the world's axes around the turned shape.</summary>
    public Vector3 Extents(Quaternion rotation)
    {
        var turn = Matrix4x4.CreateFromQuaternion(rotation);
        return new Bounds(Vector3.Zero, half).Transformed(turn).Extents + new Vector3(radius);
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 way = direction;
        var corner = new Vector3(MathF.CopySign(half.X, way.X), MathF.CopySign(half.Y, way.Y), MathF.CopySign(half.Z, way.Z));
        if (radius > 0 && way != Vector3.Zero) corner += Vector3.Normalize(way) * radius;
        result = corner;
    }

    public void GetCenter(out JVector point) => point = JVector.Zero;
}
