/*
 * Holds a mesh as lists side by side: entry i of the positions, normals, colours, grains and bones
 * belongs to vertex i, and three entries of Triangles make a face. A generator adds corners with
 * Vertex and faces with Triangle or Quad, then calls Finish; painting, bones, moving and bending
 * follow, and Add joins parts. A new vertex must enter all five lists at once, as in Vertex,
 * CopyVertex and Add. Finish, Smooth and Warp compute the normals afresh from the faces, while
 * Apply transforms those already there.
 */
namespace ContentBuilder.Shapes;

/// <summary>
/// A part under construction: triangles with smooth normals, a colour and a bone for each corner.
/// All operations change the part and return it, so that a model reads as one chain for each part.
/// </summary>
public sealed class Shape
{
    public List<Vector3> Positions { get; } = [];
    public List<Vector3> Normals { get; } = [];
    public List<Vector3> Colors { get; } = [];
    public List<Grain> Grains { get; } = [];
    public List<(int First, int Second, float SecondWeight)> Bones { get; } = [];
    public List<int> Triangles { get; } = [];

    public int VertexCount => Positions.Count;

    /// <summary>
    /// Walks all positions on each read, and throws on a part without vertices.
    /// </summary>
    public Vector3 Min => Positions.Aggregate(Vector3.Min);
    public Vector3 Max => Positions.Aggregate(Vector3.Max);

    public int Vertex(Vector3 position)
    {
        Positions.Add(position);
        Normals.Add(Vector3.Zero);
        Colors.Add(Palette.Cream);
        Grains.Add(Grain.Wood);
        Bones.Add((0, 0, 0));
        return Positions.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        // Generators let corners fall together, as Make.Box does without a bevel; such faces have
        // no area and are left out.
        if (a == b || b == c || a == c) return;
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Closes a generator's work: turns the faces outward and computes the normals.</summary>
    public Shape Finish()
    {
        // Six times the signed volume: positive when the corners of a closed part run
        // counter-clockwise seen from outside. Only the sign is used.
        float volume = 0;
        for (var i = 0; i < Triangles.Count; i += 3)
            volume += Vector3.Dot(Positions[Triangles[i]], Vector3.Cross(Positions[Triangles[i + 1]], Positions[Triangles[i + 2]]));
        if (volume < 0) Flip();
        return Smooth();
    }

    /// <summary>Normals weighted by area and angle; corners at one place share theirs.</summary>
    public Shape Smooth()
    {
        var sums = new Dictionary<(int, int, int), Vector3>();
        for (var i = 0; i < Triangles.Count; i += 3)
        {
            Vector3 a = Positions[Triangles[i]], b = Positions[Triangles[i + 1]], c = Positions[Triangles[i + 2]];
            var face = Vector3.Cross(b - a, c - a);
            if (face.LengthSquared() < 1e-16f) continue;
            // At length one, a face counts by its angle at the corner alone, so a flat box side
            // gives the same 90 degrees whether one or two of its triangles meet there.
            face = Vector3.Normalize(face);
            AddNormal(sums, a, face * Angle(b - a, c - a));
            AddNormal(sums, b, face * Angle(c - b, a - b));
            AddNormal(sums, c, face * Angle(a - c, b - c));
        }
        for (var i = 0; i < Positions.Count; i++)
        {
            var sum = sums.GetValueOrDefault(Key(Positions[i]));
            Normals[i] = sum.LengthSquared() > 1e-12f ? Vector3.Normalize(sum) : Vector3.UnitY;
        }
        return this;
    }

    /// <summary>
    /// Turns the part inside out, normals included; FlipFaces leaves the normals alone.
    /// </summary>
    public Shape Flip()
    {
        for (var i = 0; i < Triangles.Count; i += 3)
            (Triangles[i + 1], Triangles[i + 2]) = (Triangles[i + 2], Triangles[i + 1]);
        for (var i = 0; i < Normals.Count; i++) Normals[i] = -Normals[i];
        return this;
    }

    public Shape Paint(Vector3 color, Grain grain = Grain.Wood)
    {
        for (var i = 0; i < VertexCount; i++) (Colors[i], Grains[i]) = (color, grain);
        return this;
    }

    /// <summary>Colour along the part's height: from the foot to the top.</summary>
    public Shape PaintUp(Vector3 foot, Vector3 top, Grain grain = Grain.Wood)
    {
        float low = Min.Y, height = Math.Max(Max.Y - low, 1e-4f);
        for (var i = 0; i < VertexCount; i++)
            (Colors[i], Grains[i]) = (Vector3.Lerp(foot, top, (Positions[i].Y - low) / height), grain);
        return this;
    }

    /// <summary>Another colour where the rule is above 0, with a crisp edge: triangles are cut along it.</summary>
    public Shape Cut(Func<Vector3, float> rule, Vector3 color, Grain? grain = null)
    {
        // The old triangles are read from a copy while the new ones fill the list. The rule is
        // asked once for each old vertex, and a result of 0 counts as outside.
        var old = Triangles.ToArray();
        Triangles.Clear();
        var painted = new Dictionary<int, int>();
        var edges = new Dictionary<(int, int), (int Plain, int Painted)>();
        var side = new List<float>(Positions.Select(rule));
        Span<int> inside = stackalloc int[4], outside = stackalloc int[4];
        for (var t = 0; t < old.Length; t += 3)
        {
            // Walks the triangle's edges and adds each crossing to both sides. With values 1, -1
            // and -1 the inside gets one corner and two cuts, which is one triangle, and the
            // outside two corners and two cuts, which is two. Neither side can get more than four
            // points.
            int ins = 0, outs = 0;
            for (var k = 0; k < 3; k++)
            {
                int a = old[t + k], b = old[t + (k + 1) % 3];
                if (side[a] > 0) inside[ins++] = Painted(a); else outside[outs++] = a;
                if (side[a] > 0 == side[b] > 0) continue;
                (var plain, var other) = Between(a, b);
                inside[ins++] = other;
                outside[outs++] = plain;
            }
            for (var k = 1; k + 1 < ins; k++) Triangle(inside[0], inside[k], inside[k + 1]);
            for (var k = 1; k + 1 < outs; k++) Triangle(outside[0], outside[k], outside[k + 1]);
        }
        return this;

        // Painted corners are copies, so plain faces beside them keep their colour. The replaced
        // vertices stay in the lists until Tidy.
        int Painted(int vertex)
        {
            if (painted.TryGetValue(vertex, out var copy)) return copy;
            copy = CopyVertex(vertex, vertex, 0);
            (Colors[copy], Grains[copy]) = (color, grain ?? Grains[vertex]);
            return painted[vertex] = copy;
        }

        (int, int) Between(int a, int b)
        {
            // The lower index comes first, so both triangles at an edge share one pair of cut
            // points and no gap opens. Values 3 and -1 give t = 3 / 4, three quarters of the way
            // to the second vertex.
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (edges.TryGetValue(key, out (int, int) pair)) return pair;
            var t = side[key.Item1] / (side[key.Item1] - side[key.Item2]);
            int plain = CopyVertex(key.Item1, key.Item2, t), other = CopyVertex(key.Item1, key.Item2, t);
            (Colors[other], Grains[other]) = (color, grain ?? Grains[other]);
            return edges[key] = (plain, other);
        }
    }

    /// <summary>
    /// Blends position, normal and colour, but takes grain and bones from a alone.
    /// </summary>
    private int CopyVertex(int a, int b, float t)
    {
        Positions.Add(Vector3.Lerp(Positions[a], Positions[b], t));
        Normals.Add(Vector3.Normalize(Vector3.Lerp(Normals[a], Normals[b], t)));
        Colors.Add(Vector3.Lerp(Colors[a], Colors[b], t));
        Grains.Add(Grains[a]);
        Bones.Add(Bones[a]);
        return Positions.Count - 1;
    }

    /// <summary>Drops corners that no triangle uses any more.</summary>
    public Shape Tidy()
    {
        var place = new Dictionary<int, int>();
        var clean = new Shape();
        foreach (var index in Triangles)
        {
            if (!place.TryGetValue(index, out var at))
            {
                at = place[index] = clean.Vertex(Positions[index]);
                (clean.Normals[at], clean.Colors[at], clean.Grains[at], clean.Bones[at]) = (Normals[index], Colors[index], Grains[index], Bones[index]);
            }
            clean.Triangles.Add(at);
        }
        Positions.Clear(); Normals.Clear(); Colors.Clear(); Grains.Clear(); Bones.Clear(); Triangles.Clear();
        return Add(clean);
    }

    public Shape Shade(float step)
    {
        for (var i = 0; i < VertexCount; i++) Colors[i] = Colors[i].Step(step);
        return this;
    }

    public Shape Bone(int bone)
    {
        for (var i = 0; i < VertexCount; i++) Bones[i] = (bone, bone, 0);
        return this;
    }

    /// <summary>Blends from one bone to the next between two heights (capes and ears).</summary>
    public Shape BoneBlend(int first, int second, float from, float to)
    {
        // The weight belongs to the second bone: between 0 and 2, height 1 gives 0.5. from may lie
        // above to, but must not equal it.
        for (var i = 0; i < VertexCount; i++)
            Bones[i] = (first, second, Math.Clamp((Positions[i].Y - from) / (to - from), 0, 1));
        return this;
    }

    public Shape Move(float x, float y, float z) => Apply(Matrix4x4.CreateTranslation(x, y, z));
    public Shape Move(Vector3 by) => Move(by.X, by.Y, by.Z);
    public Shape Scale(float all) => Scale(all, all, all);

    public Shape Scale(float x, float y, float z)
    {
        Apply(Matrix4x4.CreateScale(x, y, z));
        // A mirroring scale reverses the winding. Apply has already dealt with the normals, so
        // only the faces are flipped.
        return x * y * z < 0 ? FlipFaces() : this;
    }

    /// <summary>Degrees about z, then x, then y, as everywhere in the game.</summary>
    public Shape Turn(float x, float y, float z)
    {
        const float radians = MathF.PI / 180;
        return Apply(Matrix4x4.CreateFromYawPitchRoll(y * radians, x * radians, z * radians));
    }

    public Shape Apply(Matrix4x4 matrix)
    {
        if (!Matrix4x4.Invert(matrix, out var inverse)) throw new ArgumentException("a part cannot be flattened completely");
        // The inverse transpose keeps normals square to their faces under uneven scaling: with x
        // doubled, (1, 1, 0) becomes (0.5, 1, 0) before it is brought to length one.
        var normals = Matrix4x4.Transpose(inverse);
        for (var i = 0; i < VertexCount; i++)
        {
            Positions[i] = Vector3.Transform(Positions[i], matrix);
            var normal = Vector3.TransformNormal(Normals[i], normals);
            Normals[i] = normal.LengthSquared() > 1e-12f ? Vector3.Normalize(normal) : Vector3.UnitY;
        }
        return this;
    }

    /// <summary>Moves every corner by a rule and smooths again: swelling, bending, pinching.</summary>
    public Shape Warp(Func<Vector3, Vector3> rule)
    {
        for (var i = 0; i < VertexCount; i++) Positions[i] = rule(Positions[i]);
        return Smooth();
    }

    /// <summary>Bends the part about the x axis as it goes up: degrees at its top.</summary>
    public Shape Bend(float degrees)
    {
        float low = Min.Y, height = Max.Y - low;
        // Either case would put a zero under a division below.
        if (height < 1e-4f || degrees == 0) return this;
        // These values are taken once, because Warp changes the positions while the rule runs. The
        // line z = 0 keeps its length on the arc and the foot stays in place: height 1 and 90
        // degrees give a radius of 0.64, and the middle of the top ends 0.64 above the foot and
        // 0.64 along z.
        float total = degrees * MathF.PI / 180, radius = height / total;
        return Warp(p =>
        {
            var angle = (p.Y - low) / height * total;
            return new Vector3(p.X, low + MathF.Sin(angle) * (radius - p.Z), radius - MathF.Cos(angle) * (radius - p.Z));
        });
    }

    public Shape Add(Shape other)
    {
        // Taken before the lists grow, since the other part's indices are shifted by it. The other
        // part must not be this one, whose triangles would change while being read.
        var offset = VertexCount;
        Positions.AddRange(other.Positions);
        Normals.AddRange(other.Normals);
        Colors.AddRange(other.Colors);
        Grains.AddRange(other.Grains);
        Bones.AddRange(other.Bones);
        foreach (var index in other.Triangles) Triangles.Add(index + offset);
        return this;
    }

    /// <summary>Moves the middle of the part to the origin.</summary>
    public Shape Centered() => Move(-(Min + Max) / 2);

    public Shape Copy() => new Shape().Add(this);

    /// <summary>
    /// Works on a copy, so this part stays as it is.
    /// </summary>
    public Shape Mirrored() => Copy().Scale(-1, 1, 1);

    private Shape FlipFaces()
    {
        for (var i = 0; i < Triangles.Count; i += 3)
            (Triangles[i + 1], Triangles[i + 2]) = (Triangles[i + 2], Triangles[i + 1]);
        return this;
    }

    /// <summary>
    /// Places are compared on a grid of 0.00005, so the copies that Cut makes at one place share a
    /// normal.
    /// </summary>
    private static (int, int, int) Key(Vector3 p) =>
        ((int)MathF.Round(p.X * 20000), (int)MathF.Round(p.Y * 20000), (int)MathF.Round(p.Z * 20000));

    private static void AddNormal(Dictionary<(int, int, int), Vector3> sums, Vector3 at, Vector3 normal)
    {
        var key = Key(at);
        sums[key] = sums.GetValueOrDefault(key) + normal;
    }

    /// <summary>
    /// The clamp keeps rounding errors from leaving the range of Acos, and the floor avoids a
    /// division by zero.
    /// </summary>
    private static float Angle(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / MathF.Max(a.Length() * b.Length(), 1e-12f), -1, 1));
}
