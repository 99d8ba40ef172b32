/*
 * Thins out a mesh by moving one point at a time onto a neighbour, cheapest move first. Reduce
 * builds the working state, Prepare gives each point the error planes around it and queues a move
 * along each edge both ways, and Move carries them out until few enough triangles are left or the
 * queue runs dry. Vertices at the same place share one point; costs belong to points, while the
 * triangles go on naming vertices, which is how seams are noticed. Outdated moves stay in the
 * queue and are recognised by their version numbers.
 */
namespace ContentBuilder.Shapes;

/// <summary>
/// Leaves out corners that nobody would miss: each time the one whose surroundings change least moves onto a neighbour.
/// Edges between colours and bones stay where they are.
/// </summary>
public sealed class Simplifier
{
    /// <summary>
    /// SharpestTurn is a cosine: one move may tilt a triangle by about 75.5 degrees at most, since
    /// cos 75.5° is roughly 0.25.
    /// </summary>
    private const float SharpestTurn = 0.25f, SeamWeight = 4;

    private readonly Shape shape;
    private readonly Func<int, float> weight;
    /// <summary>
    /// Leads from a vertex to its point. The lists and arrays of corners, triangles, errors and
    /// versions are indexed by point, but indices holds vertices, so mixing the two numbers up goes
    /// unnoticed by the compiler.
    /// </summary>
    private readonly int[] pointOf;
    private readonly List<List<int>> corners = [];
    /// <summary>
    /// For each point, the offsets into indices where its living triangles start; a dropped
    /// triangle has -1 at its offset.
    /// </summary>
    private readonly List<HashSet<int>> triangles = [];
    private readonly Quadric[] errors;
    private readonly int[] versions;
    private readonly int[] indices;
    /// <summary>
    /// Equal costs are settled by the point numbers, so the same shape gives the same result on
    /// each run.
    /// </summary>
    private readonly PriorityQueue<(int From, int To, int FromVersion, int ToVersion), (double, int, int)> steps = new();

    private Simplifier(Shape shape, Func<int, float> weight)
    {
        (this.shape, this.weight, indices) = (shape, weight, [.. shape.Triangles]);
        pointOf = new int[shape.VertexCount];
        var places = new Dictionary<Vector3, int>();
        for (var i = 0; i < shape.VertexCount; i++)
        {
            var p = shape.Positions[i];
            // Positions are matched on a grid of 1/20000: x = 0.10000 and 0.10002 become 2000 and
            // 2000.4, both rounded to 2000, and so fall together.
            var key = new Vector3(MathF.Round(p.X * 20000), MathF.Round(p.Y * 20000), MathF.Round(p.Z * 20000));
            if (!places.TryGetValue(key, out pointOf[i]))
            {
                places[key] = pointOf[i] = corners.Count;
                corners.Add([]);
                triangles.Add([]);
            }
            corners[pointOf[i]].Add(i);
        }
        errors = new Quadric[corners.Count];
        versions = new int[corners.Count];
    }

    /// <summary>At most so many triangles, if they can be had without breaking the form.</summary>
    /// <param name="weight">How much a corner matters; 1 by default.</param>
    public static Shape Reduce(Shape shape, int most, Func<int, float>? weight = null)
    {
        // A shape that is small enough comes back untouched, without Tidy. Otherwise the shape
        // passed in has its own triangle list rewritten.
        if (shape.Triangles.Count / 3 <= most) return shape;
        var work = new Simplifier(shape, weight ?? (_ => 1));
        var left = work.Prepare();
        // A move counts only if neither end has changed since it was queued. A refused move
        // returns 0 and is gone from the queue; the pair is offered again only after one of its
        // ends has received another point.
        while (left > most && work.steps.TryDequeue(out var step, out _))
            if (step.FromVersion == work.versions[step.From] && step.ToVersion == work.versions[step.To]) left -= work.Move(step.From, step.To);
        shape.Triangles.Clear();
        for (var t = 0; t < work.indices.Length; t += 3)
            if (work.indices[t] >= 0) shape.Triangles.AddRange(work.indices.AsSpan(t, 3));
        return shape.Tidy();
    }

    private int Prepare()
    {
        var count = 0;
        var edges = new Dictionary<(int, int), (int Triangle, bool IsSeam)>();
        for (var t = 0; t < indices.Length; t += 3)
        {
            (var a, var b, var c) = (pointOf[indices[t]], pointOf[indices[t + 1]], pointOf[indices[t + 2]]);
            var normal = Vector3.Cross(At(b) - At(a), At(c) - At(a));
            var area = normal.Length();
            // Triangles without area are dropped before the division below, which would otherwise
            // put NaN into the errors of their points.
            if (a == b || b == c || a == c || area < 1e-12f)
            {
                indices[t] = -1;
                continue;
            }
            count++;
            normal /= area;
            // The triangle's first vertex speaks for all three, and its weight is squared: a
            // weight of 2 makes leaving this plane four times as dear.
            var matters = weight(indices[t]);
            var plane = new Quadric(normal, -Vector3.Dot(normal, At(a)), area * matters * matters);
            foreach (var point in (ReadOnlySpan<int>)[a, b, c])
            {
                errors[point] += plane;
                triangles[point].Add(t);
            }
            for (var k = 0; k < 3; k++)
            {
                int from = indices[t + k], to = indices[t + (k + 1) % 3];
                var edge = (Math.Min(pointOf[from], pointOf[to]), Math.Max(pointOf[from], pointOf[to]));
                // An edge is inner when the triangle seen there before uses the same two vertices.
                // An edge with a single triangle, or one whose sides use different vertices at the
                // same places, stays a seam.
                var isInner = edges.TryGetValue(edge, out var other) && UsesBoth(other.Triangle, from, to);
                edges[edge] = (t, !isInner);
            }
        }
        // a wall along each seam, so that it keeps its line
        foreach (((var a, var b), (var t, var isSeam)) in edges)
        {
            if (!isSeam) continue;
            Vector3 along = At(b) - At(a), face = Vector3.Cross(At(pointOf[indices[t + 1]]) - At(pointOf[indices[t]]), At(pointOf[indices[t + 2]]) - At(pointOf[indices[t]]));
            var wall = Vector3.Cross(along, face);
            // An edge too short to give the wall a direction is skipped, because normalizing a
            // zero vector would give NaN.
            if (wall.LengthSquared() < 1e-20f) continue;
            wall = Vector3.Normalize(wall);
            // The wall stands upright on the face and holds the edge, so sliding along the seam
            // costs nothing here while leaving it sideways does. Squared length puts its weight on
            // the same scale as the areas above.
            var plane = new Quadric(wall, -Vector3.Dot(wall, At(a)), along.LengthSquared() * SeamWeight);
            errors[a] += plane;
            errors[b] += plane;
        }
        // Moves are offered only now because a cost is fixed when it is queued, and the walls had
        // to be added first.
        foreach ((var a, var b) in edges.Keys)
        {
            Offer(a, b);
            Offer(b, a);
        }
        return count;
    }

    private bool UsesBoth(int triangle, int a, int b)
    {
        ReadOnlySpan<int> own = indices.AsSpan(triangle, 3);
        return own.Contains(a) && own.Contains(b);
    }

    /// <summary>
    /// The first vertex stands for the whole point. Positions are not changed here, so a point
    /// keeps its place however many others move onto it.
    /// </summary>
    private Vector3 At(int point) => shape.Positions[corners[point][0]];

    /// <summary>
    /// The cost is the error of both points measured where the moved one would land. The tiny
    /// distance term matters on flat ground, where the errors are zero: it lets short edges go
    /// first.
    /// </summary>
    private void Offer(int from, int to) =>
        steps.Enqueue((from, to, versions[from], versions[to]), ((errors[from] + errors[to]).At(At(to)) + 1e-12 * Vector3.DistanceSquared(At(from), At(to)), from, to));

    /// <summary>The number of triangles that vanish; 0 when the form would break.</summary>
    private int Move(int from, int to)
    {
        // Pairs each vertex of the moving point with the vertex of the target that shares a
        // triangle with it. With vertices 3 and 7 on two sides of a seam and 4 and 8 at the
        // target, this gives 3→4 and 7→8. Nothing is changed until all checks have passed.
        var heirs = new Dictionary<int, int>();
        foreach (var t in triangles[from])
        {
            int own = -1, other = -1;
            for (var k = 0; k < 3; k++)
            {
                if (pointOf[indices[t + k]] == from) own = indices[t + k];
                else if (pointOf[indices[t + k]] == to) other = indices[t + k];
            }
            if (other < 0) continue;
            if (heirs.TryGetValue(own, out var known) && known != other) return 0;
            heirs[own] = other;
        }
        // A vertex without an heir belongs to a side of the seam that does not reach the target,
        // so the move would pull the seam away.
        foreach (var t in triangles[from])
            for (var k = 0; k < 3; k++)
                if (pointOf[indices[t + k]] == from && !heirs.ContainsKey(indices[t + k])) return 0;
        // Two vertices with one heir, such as 3→4 and 7→4, would melt both sides of a seam into
        // one.
        if (heirs.Values.Distinct().Count() < heirs.Count || Turns(from, to)) return 0;

        var gone = 0;
        foreach (var t in triangles[from])
        {
            var vanishes = false;
            for (var k = 0; k < 3; k++) vanishes |= pointOf[indices[t + k]] == to;
            if (vanishes)
            {
                // The other points must forget the triangle before its first index becomes -1,
                // since pointOf cannot be asked for -1. The moving point's own set is left alone
                // while it is being walked and is cleared afterwards.
                for (var k = 0; k < 3; k++)
                    if (pointOf[indices[t + k]] != from) triangles[pointOf[indices[t + k]]].Remove(t);
                indices[t] = -1;
                gone++;
                continue;
            }
            for (var k = 0; k < 3; k++)
                if (heirs.TryGetValue(indices[t + k], out var heir)) indices[t + k] = heir;
            triangles[to].Add(t);
        }
        triangles[from].Clear();
        errors[to] += errors[from];
        // Both numbers rise, which outdates every queued move that names either point; the
        // target's surviving edges are then queued again with the summed error.
        versions[from]++;
        versions[to]++;
        foreach (var near in triangles[to].SelectMany(t => new[] { pointOf[indices[t]], pointOf[indices[t + 1]], pointOf[indices[t + 2]] }).Distinct().Order())
        {
            if (near == to) continue;
            Offer(to, near);
            Offer(near, to);
        }
        return gone;
    }

    /// <summary>
    /// Tells whether a surviving triangle would tilt too far, flip over or shrink to almost
    /// nothing. Triangles that touch the target are passed over because they vanish.
    /// </summary>
    private bool Turns(int from, int to)
    {
        Span<Vector3> before = stackalloc Vector3[3], after = stackalloc Vector3[3];
        foreach (var t in triangles[from])
        {
            var vanishes = false;
            for (var k = 0; k < 3; k++)
            {
                var point = pointOf[indices[t + k]];
                vanishes |= point == to;
                before[k] = At(point);
                after[k] = point == from ? At(to) : before[k];
            }
            if (vanishes) continue;
            Vector3 old = Vector3.Cross(before[1] - before[0], before[2] - before[0]), now = Vector3.Cross(after[1] - after[0], after[2] - after[0]);
            var size = old.Length() * now.Length();
            if (size < 1e-18f || Vector3.Dot(old, now) < SharpestTurn * size) return true;
        }
        return false;
    }

    /// <summary>The sum of squared distances from planes.</summary>
    private readonly record struct Quadric(double Xx, double Xy, double Xz, double Xw, double Yy, double Yz, double Yw, double Zz, double Zw, double Ww)
    {
        /// <summary>
        /// Spreads weight · (n·p + d)² into ten sums, so that planes can be added up and measured
        /// together. For the plane z = 2 with weight 3, Zz = 3, Zw = -6 and Ww = 12; at z = 5 that
        /// gives 75 - 60 + 12 = 27, which is 3 · 3².
        /// </summary>
        public Quadric(Vector3 n, double d, double weight) : this(
            n.X * n.X * weight, n.X * n.Y * weight, n.X * n.Z * weight, n.X * d * weight, n.Y * n.Y * weight, n.Y * n.Z * weight, n.Y * d * weight,
            n.Z * n.Z * weight, n.Z * d * weight, d * d * weight)
        { }

        public static Quadric operator +(Quadric a, Quadric b) => new(
            a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.Xw + b.Xw, a.Yy + b.Yy, a.Yz + b.Yz, a.Yw + b.Yw, a.Zz + b.Zz, a.Zw + b.Zw, a.Ww + b.Ww);

        /// <summary>
        /// Rounding can push a sum that should be zero slightly below it, hence the floor.
        /// </summary>
        public double At(Vector3 p) => Math.Max(0,
            Xx * p.X * p.X + 2 * Xy * p.X * p.Y + 2 * Xz * p.X * p.Z + 2 * Xw * p.X + Yy * p.Y * p.Y + 2 * Yz * p.Y * p.Z + 2 * Yw * p.Y + Zz * p.Z * p.Z + 2 * Zw * p.Z + Ww);
    }
}
