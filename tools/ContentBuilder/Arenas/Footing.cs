using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>Where one can stand: a field without what is in the way, in pieces that have no inner corners.</summary>
public sealed class Footing(float west, float south, float east, float north)
{
    /// <summary>Half of a body, and how high things count: one walks below what hangs higher, and over what lies lower.</summary>
    private const float Body = 0.3f, Head = 1.1f, Step = 0.15f;

    public List<List<Vector2>> Pieces { get; private set; } = [[new(west, south), new(east, south), new(east, north), new(west, north)]];

    /// <summary>Nobody stands in it any more, nor so close that a sleeve would.</summary>
    public void Block(Shape thing, float x, float z, float turn)
    {
        var low = thing.Positions.Where(static at => at.Y < Head).ToList();
        if (low.Count == 0 || low.Max(static at => at.Y) < Step) return;
        Vector3 from = low.Aggregate(Vector3.Min) - new Vector3(Body), to = low.Aggregate(Vector3.Max) + new Vector3(Body);
        var place = Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, 0, z);
        Cut(Outline.Round([.. new Vector3[] { new(from.X, 0, from.Z), new(to.X, 0, from.Z), new(to.X, 0, to.Z), new(from.X, 0, to.Z) }
            .Select(corner => Vector3.Transform(corner, place)).Select(static corner => new Vector2(corner.X, corner.Z))], Body, 2, true));
    }

    /// <summary>The hole runs counter-clockwise and has no inner corners.</summary>
    public void Cut(IReadOnlyList<Vector2> hole) => Pieces = [.. Pieces.SelectMany(piece => Without(piece, hole))];

    private static IEnumerable<List<Vector2>> Without(List<Vector2> piece, IReadOnlyList<Vector2> hole)
    {
        var (left, rest) = (new List<List<Vector2>>(), piece);
        for (var i = 0; i < hole.Count; i++)
        {
            Vector2 from = hole[i], to = hole[(i + 1) % hole.Count];
            var outside = Beside(rest, to, from);
            if (outside.Count > 2) left.Add(outside);
            rest = Beside(rest, from, to);
            if (rest.Count < 3) return [piece];
        }
        return left;
    }

    /// <summary>The part to the left of a line.</summary>
    private static List<Vector2> Beside(List<Vector2> piece, Vector2 from, Vector2 to)
    {
        var kept = new List<Vector2>();
        for (var i = 0; i < piece.Count; i++)
        {
            Vector2 a = piece[i], b = piece[(i + 1) % piece.Count];
            float left = Side(a), next = Side(b);
            if (left >= 0) kept.Add(a);
            if (left * next < 0) kept.Add(Vector2.Lerp(a, b, left / (left - next)));
        }
        return kept;

        float Side(Vector2 at) => (to.X - from.X) * (at.Y - from.Y) - (to.Y - from.Y) * (at.X - from.X);
    }
}
