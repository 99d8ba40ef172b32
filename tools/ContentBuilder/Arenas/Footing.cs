using ContentBuilder.Shapes;

namespace ContentBuilder.Arenas;

/// <summary>Where one can stand: a field without what is in the way, in pieces that have no inner corners.</summary>
public sealed class Footing(float west, float south, float east, float north)
{
    /// <summary>Half of a body, and how high it is: one walks below what hangs higher.</summary>
    private const float Body = 0.3f, Head = 1.1f;
    private static readonly Vector2[] Sides = Outline.Circle(1, 16);

    private List<List<Vector2>> pieces = [[new(west, south), new(east, south), new(east, north), new(west, north)]];

    /// <summary>Three corners each.</summary>
    public IEnumerable<Vector2> Triangles =>
        pieces.SelectMany(static piece => Enumerable.Range(2, piece.Count - 2).SelectMany(i => (Vector2[])[piece[0], piece[i - 1], piece[i]]));

    /// <summary>Nobody stands in it any more, nor so close that a sleeve would.</summary>
    public void Block(Shape thing)
    {
        var low = thing.Positions.Where(static at => at.Y < Head).Select(static at => new Vector2(at.X, at.Z)).ToList();
        var reach = Array.ConvertAll(Sides, side => low.Max(at => Vector2.Dot(at, side)) + Body);
        pieces = [.. pieces.SelectMany(piece => Around(piece, reach))];
    }

    private static IEnumerable<List<Vector2>> Around(List<Vector2> piece, float[] reach)
    {
        var (outside, rest) = (new List<List<Vector2>>(), piece);
        for (var i = 0; i < Sides.Length; i++)
        {
            outside.Add(Beyond(rest, Sides[i], reach[i]));
            rest = Beyond(rest, -Sides[i], -reach[i]);
        }
        return rest.Count > 2 ? outside.Where(static part => part.Count > 2) : [piece];
    }

    private static List<Vector2> Beyond(List<Vector2> piece, Vector2 side, float reach)
    {
        var kept = new List<Vector2>();
        for (var i = 0; i < piece.Count; i++)
        {
            Vector2 a = piece[i], b = piece[(i + 1) % piece.Count];
            float here = Vector2.Dot(a, side) - reach, next = Vector2.Dot(b, side) - reach;
            if (here >= 0) kept.Add(a);
            if (here * next < 0) kept.Add(Vector2.Lerp(a, b, here / (here - next)));
        }
        return kept;
    }
}
