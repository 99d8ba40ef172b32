/*
 * Answers ray queries against a shape through a tree of bounding boxes. The constructor lets Build
 * sort the triangles into nested ranges and then copies their corners in that order, so a leaf is
 * one unbroken run. Hit walks the tree with a small stack, skips boxes that Touches rules out and
 * shortens its reach with each nearer triangle found by HitTriangle. Nothing changes after
 * construction, so later changes to the shape are not seen.
 */
namespace ContentBuilder.Shapes;

/// <summary>Finds the nearest triangle along a ray; built once for each baked model.</summary>
public sealed class TriangleTree
{
    /// <summary>
    /// Count 0 marks an inner branch, whose left child always sits right behind it and whose right
    /// child is at Right. In a leaf, Start and Count name a range of triangles.
    /// </summary>
    private readonly record struct Branch(Vector3 Min, Vector3 Max, int Start, int Count, int Right);

    private readonly Vector3[] corners;
    private readonly List<Branch> branches = [];

    public TriangleTree(Shape shape)
    {
        var count = shape.Triangles.Count / 3;
        var order = Enumerable.Range(0, count).ToArray();
        var centers = order.Select(t => (Corner(shape, t, 0) + Corner(shape, t, 1) + Corner(shape, t, 2)) / 3).ToArray();
        if (count > 0) Build(shape, order, centers, 0, count);
        // This has to follow Build, which rearranges order.
        corners = new Vector3[count * 3];
        for (var i = 0; i < count; i++)
            for (var k = 0; k < 3; k++) corners[i * 3 + k] = Corner(shape, order[i], k);
    }

    /// <summary>
    /// Gives back reach itself when nothing is hit. Distances are measured in lengths of direction:
    /// with (0, 0, 2), a triangle 6 units away is at 3.
    /// </summary>
    public float Hit(Vector3 from, Vector3 direction, float reach)
    {
        if (branches.Count == 0) return reach;
        Vector3 inverse = new(1 / Safe(direction.X), 1 / Safe(direction.Y), 1 / Safe(direction.Z));
        // Halving keeps the tree below 32 levels for any int count, and each level leaves at most
        // one branch waiting, so 64 places are enough.
        Span<int> stack = stackalloc int[64];
        var depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            var index = stack[--depth];
            var branch = branches[index];
            if (!Touches(branch, from, inverse, reach)) continue;
            if (branch.Count == 0)
            {
                stack[depth++] = branch.Right;
                stack[depth++] = index + 1;
                continue;
            }
            for (var i = branch.Start; i < branch.Start + branch.Count; i++)
                reach = Math.Min(reach, HitTriangle(from, direction, i * 3, reach));
        }
        return reach;
    }

    private int Build(Shape shape, int[] order, Vector3[] centers, int start, int count)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), low = min, high = max;
        for (var i = start; i < start + count; i++)
        {
            for (var k = 0; k < 3; k++)
            {
                var corner = Corner(shape, order[i], k);
                min = Vector3.Min(min, corner);
                max = Vector3.Max(max, corner);
            }
            low = Vector3.Min(low, centers[order[i]]);
            high = Vector3.Max(high, centers[order[i]]);
        }
        var index = branches.Count;
        // The place is taken before the children are built, so that the left one lands at index +
        // 1. With 13 triangles the root is 0, the left leaf of 6 is 1 and the right branch of 7 is
        // 2; only then is Right known and the entry replaced.
        branches.Add(new Branch(min, max, start, count, 0));
        if (count <= 6) return index;
        var size = high - low;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        Array.Sort(order, start, count, Comparer<int>.Create((a, b) =>
        {
            var by = centers[a][axis].CompareTo(centers[b][axis]);
            // Equal centers are ordered by triangle number, as Array.Sort does not keep equal
            // items in order.
            return by != 0 ? by : a.CompareTo(b);
        }));
        var half = count / 2;
        Build(shape, order, centers, start, half);
        var right = Build(shape, order, centers, start + half, count - half);
        branches[index] = new Branch(min, max, 0, 0, right);
        return index;
    }

    /// <summary>
    /// Solves for the weights u and v of the hit point within the triangle, and counts hits from
    /// either side. Hits closer than 1e-5 are ignored, so a ray that starts on a surface does not
    /// strike it at once.
    /// </summary>
    private float HitTriangle(Vector3 from, Vector3 direction, int at, float miss)
    {
        Vector3 a = corners[at], ab = corners[at + 1] - a, ac = corners[at + 2] - a;
        var p = Vector3.Cross(direction, ac);
        var scale = Vector3.Dot(ab, p);
        if (MathF.Abs(scale) < 1e-12f) return miss;
        var offset = from - a;
        var u = Vector3.Dot(offset, p) / scale;
        if (u < 0 || u > 1) return miss;
        var q = Vector3.Cross(offset, ab);
        var v = Vector3.Dot(direction, q) / scale;
        if (v < 0 || u + v > 1) return miss;
        var distance = Vector3.Dot(ac, q) / scale;
        return distance > 1e-5f ? distance : miss;
    }

    /// <summary>
    /// The ray is inside the box between the last entry and the first exit over the three axes. A
    /// box behind the start or beyond the best hit so far is left out.
    /// </summary>
    private static bool Touches(in Branch branch, Vector3 from, Vector3 inverse, float reach)
    {
        Vector3 a = (branch.Min - from) * inverse, b = (branch.Max - from) * inverse;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        float enter = Math.Max(near.X, Math.Max(near.Y, near.Z)), leave = Math.Min(far.X, Math.Min(far.Y, far.Z));
        return leave >= Math.Max(enter, 0) && enter <= reach;
    }

    private static Vector3 Corner(Shape shape, int triangle, int corner) => shape.Positions[shape.Triangles[triangle * 3 + corner]];
    /// <summary>
    /// Keeps the inverse finite; an infinite one times a zero offset would be NaN and spoil the
    /// comparisons.
    /// </summary>
    private static float Safe(float value) => MathF.Abs(value) < 1e-9f ? 1e-9f : value;
}
