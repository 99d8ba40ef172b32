using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Navigation;

/// <summary>
/// A triangle of the ground. Its corners run counter-clockwise in the plane of x and z; edge n leads from corner n to the next.
/// </summary>
internal sealed class Triangle : IDynamicTreeProxy
{
    private readonly int[] numbers;
    private readonly Vector3[] corners;

    /// <summary>Corners of neighbouring triangles have the same numbers and the same places.</summary>
    public Triangle(int[] numbers, Vector3[] corners, int area)
    {
        (this.numbers, this.corners) = (numbers, corners);
        Mask = 1 << area;
        WorldBoundingBox = new(Vector3.Min(corners[0], Vector3.Min(corners[1], corners[2])), Vector3.Max(corners[0], Vector3.Max(corners[1], corners[2])));
    }

    public int Mask { get; }

    /// <summary>Over each edge.</summary>
    public Triangle?[] Neighbours { get; } = new Triangle?[3];

    /// <summary>The last search that came here.</summary>
    public int Search { get; set; }

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox { get; }

    public Vector3 this[int corner] => corners[corner % 3];
    public int Number(int corner) => numbers[corner % 3];
    public int IndexOf(int number) => Array.IndexOf(numbers, number);

    /// <summary>The height straight above or below a point.</summary>
    public bool HeightAt(Vector3 point, out float height)
    {
        const float edge = 1e-5f;
        var (a, b, c) = (corners[0], corners[1], corners[2]);
        var area = Flat.Turn(a, b, c);
        var v = Flat.Turn(a, point, c) / area;
        var w = Flat.Turn(a, b, point) / area;
        height = a.Y + v * (b.Y - a.Y) + w * (c.Y - a.Y);
        return v >= -edge && w >= -edge && v + w <= 1 + edge;
    }

    public Vector3 ClosestTo(Vector3 point)
    {
        var normal = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
        var best = point - normal * Vector3.Dot(point - corners[0], normal);
        if (HeightAt(best, out _)) return best;
        best = OnEdge(0, point);
        for (var edge = 1; edge < 3; edge++)
        {
            var other = OnEdge(edge, point);
            if (Vector3.DistanceSquared(other, point) < Vector3.DistanceSquared(best, point)) best = other;
        }
        return best;
    }

    private Vector3 OnEdge(int edge, Vector3 point)
    {
        var (start, end) = (this[edge], this[edge + 1]);
        var along = end - start;
        return start + along * Math.Clamp(Vector3.Dot(point - start, along) / along.LengthSquared(), 0, 1);
    }
}
