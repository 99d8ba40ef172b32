/*
 * Builds meshes from a few numbers: profiles turned about the y axis, boxes, cut boards, hanging
 * sheets and tubes along a path. The public methods work out points, often through Outline, and
 * lay the triangles themselves or through Revolve, Tube or BoxFace. Rings and rows of vertices are
 * found again by index arithmetic, so the vertex loops and the index formulas must change
 * together. Shape.Finish comes last, because it turns the faces outward and sets the normals.
 */
namespace ContentBuilder.Shapes;

/// <summary>The five generators. Everything in the game is turned, cut, folded or cast by one of them.</summary>
public static class Make
{
    /// <summary>Turned on a lathe: (radius, height) corners from the foot to the top, bevelled.</summary>
    public static Shape Lathe(float bevel, int sides, params (float Radius, float Height)[] profile)
    {
        var corners = profile.Select(p => new Vector2(p.Radius, p.Height)).ToArray();
        return Revolve(Outline.Round(corners, bevel, 2, closed: false), sides);
    }

    /// <summary>Turned along a smooth curve: bottles, hats, bells.</summary>
    public static Shape LatheCurve(int steps, int sides, params (float Radius, float Height)[] profile) =>
        Revolve(Outline.Curve(profile.Select(p => new Vector2(p.Radius, p.Height)).ToArray(), steps, closed: false), sides);

    public static Shape Ball(float radius, int sides = 18)
    {
        // Half as many bands as sides keeps the faces about square at the equator: 18 sides give 9
        // bands, and so 10 points from the lower pole to the upper one.
        var rings = Math.Max(sides / 2, 6);
        var line = new List<Vector2>();
        for (var i = 0; i <= rings; i++)
            line.Add(radius * new Vector2(MathF.Sin(i * MathF.PI / rings), -MathF.Cos(i * MathF.PI / rings)));
        return Revolve(line, sides);
    }

    /// <summary>Upright, standing on its foot; height with both caps.</summary>
    public static Shape Capsule(float radius, float height, int sides = 16)
    {
        // Half the length of the straight part. Radius 0.5 and height 2 give 0.5, so the arcs are
        // centred at heights 0.5 and 1.5 and the part reaches from 0 to 2. A height below two
        // radii gives 0 and a ball around height / 2.
        var straight = Math.Max(height / 2 - radius, 0);
        var line = new List<Vector2>();
        for (var i = 0; i <= 5; i++) line.Add(Arc(i / 5f * 90 - 90) * radius + new Vector2(0, height / 2 - straight));
        for (var i = 0; i <= 5; i++) line.Add(Arc(i / 5f * 90) * radius + new Vector2(0, height / 2 + straight));
        return Revolve(line, sides);
    }

    /// <summary>A rounded box around the origin.</summary>
    public static Shape Box(float x, float y, float z, float bevel = -1)
    {
        // A negative bevel means 14 % of the shortest side: a box of 1, 2 and 3 gets 0.14, and its
        // inner box reaches 0.36 from the middle in x.
        var cut = bevel < 0 ? Math.Min(x, Math.Min(y, z)) * 0.14f : bevel;
        Vector3 half = new Vector3(x, y, z) / 2, inner = Vector3.Max(half - new Vector3(cut), Vector3.Zero);
        // each face: corner, two bevel segments a side, a middle line so that boxes can be bent
        float[] steps = [-1, -0.5f, 0, 0.5f, 1];
        var shape = new Shape();
        var seen = new Dictionary<(int, int, int), int>();
        for (var axis = 0; axis < 3; axis++)
            for (var side = -1; side <= 1; side += 2)
                BoxFace(shape, seen, axis, side, inner, cut, steps);
        return shape.Finish();
    }

    /// <summary>Cut from a board: outline in x and y, bevelled rim, thickness in z.</summary>
    public static Shape Extrude(IReadOnlyList<Vector2> outline, float thickness, float bevel)
    {
        // Inset moves points to the left of the line's direction, which is inward only when the
        // outline runs counter-clockwise.
        var line = Outline.Area(outline) < 0 ? outline.Reverse().ToList() : outline.ToList();
        List<Vector2> inner = Inset(line, bevel), middle = Inset(line, bevel * 0.3f);
        // Six rings from back to front. With thickness 0.1 and bevel 0.02 they lie at z -0.05,
        // -0.044, -0.03, 0.03, 0.044 and 0.05, and only the middle two have the outline's full
        // size.
        var half = thickness / 2;
        (List<Vector2> Line, float Z)[] rings =
            [(inner, -half), (middle, -half + bevel * 0.3f), (line, -half + bevel), (line, half - bevel), (middle, half - bevel * 0.3f), (inner, half)];
        var shape = new Shape();
        foreach ((var ring, var z) in rings)
            foreach (var p in ring) shape.Vertex(new Vector3(p, z));
        var count = line.Count;
        for (var r = 0; r + 1 < rings.Length; r++)
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                shape.Quad(r * count + i, r * count + next, (r + 1) * count + next, (r + 1) * count + i);
            }
        // The caps reuse the first and the last ring, both made from inner, so the triangle
        // indices fit them directly; the back cap is wound the other way.
        var top = (rings.Length - 1) * count;
        foreach ((var a, var b, var c) in Outline.Triangulate(inner))
        {
            shape.Triangle(a, c, b);
            shape.Triangle(top + a, top + b, top + c);
        }
        return shape.Finish();
    }

    /// <summary>A sheet that hangs from y = 0 in the x-y plane, fine enough to be bent: (half width, depth below) from top to hem.</summary>
    public static Shape Cloth(float thickness, int columns, params (float Half, float Below)[] rows)
    {
        var line = Outline.Curve(rows.Select(r => new Vector2(r.Half, -r.Below)).ToArray(), 2, closed: false);
        var shape = new Shape();
        var across = columns + 1;
        foreach (var z in (float[])[-thickness / 2, thickness / 2])
            foreach (var row in line)
                for (var c = 0; c < across; c++) shape.Vertex(new Vector3(row.X * (2f * c / columns - 1), row.Y, z));
        // The second layer repeats the order of the first, so adding this offset to an index gives
        // the matching corner on the other side.
        var back = line.Count * across;
        for (var r = 0; r + 1 < line.Count; r++)
            for (var c = 0; c < columns; c++)
            {
                int a = r * across + c, b = a + 1, d = a + across, e = d + 1;
                shape.Quad(a, b, e, d);
                shape.Quad(back + a, back + d, back + e, back + b);
            }
        // The rim reuses the corners of both layers, so the sheet is closed and Finish can tell
        // its outside by the volume.
        for (var c = 0; c < columns; c++)
        {
            var low = (line.Count - 1) * across + c;
            shape.Quad(c, back + c, back + c + 1, c + 1);
            shape.Quad(low, low + 1, back + low + 1, back + low);
        }
        for (var r = 0; r + 1 < line.Count; r++)
        {
            int left = r * across, right = left + columns;
            shape.Quad(left, left + across, back + left + across, back + left);
            shape.Quad(right, back + right, back + right + across, right + across);
        }
        return shape.Finish();
    }

    /// <summary>A rope or horn: circles along a smooth curve, with a radius for each point.</summary>
    public static Shape Sweep(IReadOnlyList<Vector3> path, IReadOnlyList<float> radii, int sides = 10, int steps = 5)
    {
        var points = new List<Vector3>();
        var widths = new List<float>();
        Vector3 At(int i) => path[Math.Clamp(i, 0, path.Count - 1)];
        for (var i = 0; i + 1 < path.Count; i++)
            for (var s = 0; s < steps; s++)
            {
                var t = s / (float)steps;
                Vector3 a = At(i - 1), b = At(i), c = At(i + 1), d = At(i + 2);
                // A Catmull-Rom curve from b to c, so it passes through the path's points; At
                // repeats the end points where a neighbour is missing. A path of 3 points with 5
                // steps gives 11 rings. The path needs at least two points, with a radius for
                // each.
                points.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
                widths.Add(float.Lerp(radii[i], radii[i + 1], t));
            }
        points.Add(path[^1]);
        widths.Add(radii[^1]);
        return Tube(points, widths, sides);
    }

    /// <summary>
    /// Vertex 0 is the tip at the start, then come the rings with one vertex for each side, then
    /// the tip at the end. The tips stand half a radius beyond the path.
    /// </summary>
    private static Shape Tube(List<Vector3> points, List<float> widths, int sides)
    {
        var shape = new Shape();
        var along = Vector3.Normalize(points[1] - points[0]);
        // Any vector square to the path will do, but a cross product with a nearly parallel one
        // would almost vanish, so a steep start uses x instead of y.
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
        var first = shape.Vertex(points[0] - along * widths[0] * 0.5f);
        for (var i = 0; i < points.Count; i++)
        {
            along = Vector3.Normalize(points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)]);
            // The side of the ring before is only made square to the new direction, not chosen
            // afresh, which keeps the rings from twisting against each other.
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var up = Vector3.Cross(along, side);
            for (var s = 0; s < sides; s++)
            {
                (var sin, var cos) = MathF.SinCos(s * MathF.Tau / sides);
                shape.Vertex(points[i] + (side * cos + up * sin) * widths[i]);
            }
        }
        var last = shape.Vertex(points[^1] + along * widths[^1] * 0.5f);
        for (var s = 0; s < sides; s++)
        {
            var next = (s + 1) % sides;
            shape.Triangle(first, 1 + next, 1 + s);
            for (var i = 0; i + 1 < points.Count; i++)
                shape.Quad(1 + i * sides + s, 1 + i * sides + next, 1 + (i + 1) * sides + next, 1 + (i + 1) * sides + s);
            var end = 1 + (points.Count - 1) * sides;
            shape.Triangle(end + s, end + next, last);
        }
        return shape.Finish();
    }

    /// <summary>
    /// Turns a profile about the y axis. A point on the axis becomes one vertex, any other a ring,
    /// and rings holds where each begins. Ends that lie off the axis get an extra point on it,
    /// which closes them with a flat disc. The list is extended in place, so callers hand over one
    /// of their own.
    /// </summary>
    private static Shape Revolve(List<Vector2> line, int sides)
    {
        const float axis = 1e-4f;
        var shape = new Shape();
        if (line[0].X > axis) line.Insert(0, new Vector2(0, line[0].Y));
        if (line[^1].X > axis) line.Add(new Vector2(0, line[^1].Y));
        var rings = new int[line.Count];
        for (var i = 0; i < line.Count; i++)
        {
            rings[i] = shape.VertexCount;
            if (line[i].X <= axis) { shape.Vertex(new Vector3(0, line[i].Y, 0)); continue; }
            for (var s = 0; s < sides; s++)
            {
                (var sin, var cos) = MathF.SinCos(s * MathF.Tau / sides);
                shape.Vertex(new Vector3(cos * line[i].X, line[i].Y, sin * line[i].X));
            }
        }
        for (var i = 0; i + 1 < line.Count; i++)
        {
            bool lowPoint = line[i].X <= axis, highPoint = line[i + 1].X <= axis;
            if (lowPoint && highPoint) continue;
            for (var s = 0; s < sides; s++)
            {
                int next = (s + 1) % sides, low = rings[i], high = rings[i + 1];
                if (lowPoint) shape.Triangle(low, high + s, high + next);
                else if (highPoint) shape.Triangle(low + s, high, low + next);
                else shape.Quad(low + s, high + s, high + next, low + next);
            }
        }
        return shape.Finish();
    }

    private static void BoxFace(Shape shape, Dictionary<(int, int, int), int> seen, int axis, int side, Vector3 inner, float cut, float[] steps)
    {
        var count = steps.Length;
        var face = new int[count, count];
        for (var i = 0; i < count; i++)
            for (var j = 0; j < count; j++)
            {
                // a point on the cube of the corner's direction, pushed out to the rounded corner
                Vector3 p = Vector3.Zero, direction = Vector3.Zero;
                // u, v and the axis keep their cyclic order, so that u cross v points along the
                // axis; the two windings at the end rely on this.
                int u = (axis + 1) % 3, v = (axis + 2) % 3;
                p[axis] = side * inner[axis];
                direction[axis] = side;
                Place(ref p, ref direction, u, steps[i], inner[u]);
                Place(ref p, ref direction, v, steps[j], inner[v]);
                p += Vector3.Normalize(direction) * cut;
                // Neighbouring faces reach the same edge point by different sums, so it is looked
                // up by its place, rounded to 0.00001. Without a bevel, steps 0.5 and 1 become one
                // vertex and Shape.Triangle drops the empty faces.
                var key = ((int)MathF.Round(p.X * 1e5f), (int)MathF.Round(p.Y * 1e5f), (int)MathF.Round(p.Z * 1e5f));
                if (!seen.TryGetValue(key, out face[i, j])) seen[key] = face[i, j] = shape.Vertex(p);
            }
        for (var i = 0; i + 1 < count; i++)
            for (var j = 0; j + 1 < count; j++)
                if (side > 0) shape.Quad(face[i, j], face[i + 1, j], face[i + 1, j + 1], face[i, j + 1]);
                else shape.Quad(face[i, j], face[i, j + 1], face[i + 1, j + 1], face[i + 1, j]);
    }

    // step 0 is the middle line, a half the start of the bevel, 1 its diagonal
    private static void Place(ref Vector3 p, ref Vector3 direction, int axis, float step, float inner)
    {
        p[axis] = step == 0 ? 0 : MathF.Sign(step) * inner;
        direction[axis] = MathF.Abs(step) == 1 ? MathF.Sign(step) : 0;
    }

    private static List<Vector2> Inset(List<Vector2> line, float by)
    {
        var inset = new List<Vector2>(line.Count);
        for (var i = 0; i < line.Count; i++)
        {
            var back = Vector2.Normalize(line[i] - line[(i + line.Count - 1) % line.Count]);
            var ahead = Vector2.Normalize(line[(i + 1) % line.Count] - line[i]);
            var inward = new Vector2(-back.Y, back.X) + new Vector2(-ahead.Y, ahead.X);
            // Dividing the sum of both normals by half its squared length moves each edge by
            // exactly the given distance: a square corner has the sum (-1, 1) and the length 1, so
            // it moves by that distance in x and in y. The floor of 0.35 keeps sharp points from
            // shooting far inward.
            var length = Math.Max(inward.LengthSquared() / 2, 0.35f);
            inset.Add(line[i] + inward / length * by);
        }
        return inset;
    }

    private static Vector2 Arc(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));
}
