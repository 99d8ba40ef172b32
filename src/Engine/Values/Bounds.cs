/*
 * Holds a box as centre and half size and derives both corners on each read. Include goes through
 * the corners and back by FromCorners, while Transformed works on centre and half size directly.
 * Corners must come in order: a min above max gives negative extents, which contain no point.
 */
namespace Engine.Values;

/// <summary>A box along the axes; <see cref="Extents"/> is half of its size.</summary>
[Stored]
public record struct Bounds([property: Stored] Vector3 Center, [property: Stored] Vector3 Extents)
{
    public readonly Vector3 Min => Center - Extents;
    public readonly Vector3 Max => Center + Extents;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    public readonly bool Contains(Vector3 point)
    {
        var distance = Vector3.Abs(point - Center);
        return distance.X <= Extents.X && distance.Y <= Extents.Y && distance.Z <= Extents.Z;
    }

    public readonly Bounds Include(Vector3 point) => FromCorners(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public readonly Bounds Include(Bounds other) => FromCorners(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The smallest box along the axes around this one after the transformation.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        var x = new Vector3(matrix.M11, matrix.M12, matrix.M13) * Extents.X;
        var y = new Vector3(matrix.M21, matrix.M22, matrix.M23) * Extents.Y;
        var z = new Vector3(matrix.M31, matrix.M32, matrix.M33) * Extents.Z;
        // Rows of the matrix show where the axes go. Adding absolute values gives the furthest
        // reach: extents (1, 1, 0) turned 45 degrees about z reach 0.707 + 0.707 = 1.414 in x and
        // y.
        return new(Vector3.Transform(Center, matrix), Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z));
    }
}
