/*
 * Makes and measures lines of points in a plane for the generators in Make. Round and Curve turn a
 * few corners into a finer line, Area tells size and direction, and Triangulate fills an outline
 * by cutting off one corner after another, which FindEar picks with the help of Cross.
 * Counter-clockwise counts as positive, and the lists passed in are left unchanged.
 */
namespace ContentBuilder.Shapes;

/// <summary>Flat outlines with rounded corners, the raw material of lathes and cut-outs.</summary>
public static class Outline
{
    /// <summary>Replaces each corner by an arc-like curve of the given radius; open lines keep their ends.</summary>
    public static List<Vector2> Round(IReadOnlyList<Vector2> corners, float radius, int steps, bool closed)
    {
        var line = new List<Vector2>();
        for (var i = 0; i < corners.Count; i++)
        {
            var here = corners[i];
            if (!closed && (i == 0 || i == corners.Count - 1)) { line.Add(here); continue; }
            Vector2 back = corners[(i + corners.Count - 1) % corners.Count] - here, ahead = corners[(i + 1) % corners.Count] - here;
            // At most 45 % of the shorter edge, so that the cuts of two neighbouring corners
            // cannot meet: radius 0.5 between edges of 1 and 2 gives 0.45.
            var cut = Math.Min(radius, Math.Min(back.Length(), ahead.Length()) * 0.45f);
            if (cut < 1e-5f) { line.Add(here); continue; }
            Vector2 from = here + Vector2.Normalize(back) * cut, to = here + Vector2.Normalize(ahead) * cut;
            for (var s = 0; s <= steps; s++)
            {
                var t = s / (float)steps;
                line.Add((1 - t) * (1 - t) * from + 2 * t * (1 - t) * here + t * t * to);
            }
        }
        return line;
    }

    /// <summary>A smooth curve through the points.</summary>
    public static List<Vector2> Curve(IReadOnlyList<Vector2> points, int steps, bool closed)
    {
        var line = new List<Vector2>();
        int count = points.Count, segments = closed ? count : count - 1;
        Vector2 At(int i) => closed ? points[(i % count + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        for (var i = 0; i < segments; i++)
        {
            Vector2 a = At(i - 1), b = At(i), c = At(i + 1), d = At(i + 2);
            // t = 1 is left out because the next segment starts there; an open line gets its last
            // point at the end, and a closed one does not repeat its first.
            for (var s = 0; s < steps; s++)
            {
                var t = s / (float)steps;
                line.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        }
        if (!closed) line.Add(points[^1]);
        return line;
    }

    public static Vector2[] Circle(float radius, int sides)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
            points[i] = radius * new Vector2(MathF.Cos(i * MathF.Tau / sides), MathF.Sin(i * MathF.Tau / sides));
        return points;
    }

    /// <summary>
    /// Half the sum of cross products: a unit square gives 1 when it runs counter-clockwise and -1
    /// clockwise.
    /// </summary>
    public static float Area(IReadOnlyList<Vector2> outline)
    {
        float area = 0;
        for (var i = 0; i < outline.Count; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Count];
            area += a.X * b.Y - b.X * a.Y;
        }
        return area / 2;
    }

    /// <summary>Cuts a simple outline into triangles, corner by corner.</summary>
    public static List<(int A, int B, int C)> Triangulate(IReadOnlyList<Vector2> outline)
    {
        // Holds indices into the outline, in counter-clockwise order. An outline of n points gives
        // n - 2 triangles, and it needs at least three points.
        var left = Enumerable.Range(0, outline.Count).ToList();
        if (Area(outline) < 0) left.Reverse();
        var triangles = new List<(int, int, int)>();
        while (left.Count > 3)
        {
            var best = FindEar(outline, left);
            triangles.Add((left[(best + left.Count - 1) % left.Count], left[best], left[(best + 1) % left.Count]));
            left.RemoveAt(best);
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    private static int FindEar(IReadOnlyList<Vector2> outline, List<int> left)
    {
        for (var i = 0; i < left.Count; i++)
        {
            Vector2 a = outline[left[(i + left.Count - 1) % left.Count]], b = outline[left[i]], c = outline[left[(i + 1) % left.Count]];
            // A corner that is straight or turns inward cannot be cut off.
            if (Cross(b - a, c - a) <= 1e-9f) continue;
            var clear = true;
            foreach (var other in left)
            {
                var p = outline[other];
                // Compared by place, so a point that repeats a corner does not block it.
                if (p == a || p == b || p == c) continue;
                if (Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0) { clear = false; break; }
            }
            if (clear) return i;
        }
        // When no corner is clear the first one is given, so that the loop in Triangulate still
        // ends.
        return 0;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
