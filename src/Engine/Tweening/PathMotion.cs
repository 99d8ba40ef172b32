/*
 * Moves a position along a Catmull-Rom curve. Begin gathers the present position and the points as
 * corners, and Measure tabulates the curve's length at regular samples. Apply turns progress into
 * a distance, which At looks up in that table before evaluating Curve. Begin must therefore run
 * before Apply, while Finish reads the points alone.
 */
namespace Engine.Tweening;

/// <summary>At even speed along a smooth curve from the present position through all points.</summary>
internal sealed class PathMotion(Func<Vector3> get, Action<Vector3> set, IReadOnlyList<Vector3> points) : Motion
{
    private const int Subdivisions = 10;

    private readonly List<Vector3> corners = [];
    /// <summary>
    /// Entry i is the length from the start to curve position i / Subdivisions. The entries ascend,
    /// as BinarySearch requires.
    /// </summary>
    private readonly List<float> lengths = [];

    public override void Begin()
    {
        corners.Clear();
        corners.Add(get());
        // A first point equal to the present position is skipped, as it would add a segment
        // without length.
        var first = points.Count > 0 && points[0] == corners[0] ? 1 : 0;
        for (var i = first; i < points.Count; i++) corners.Add(points[i]);
        Measure();
    }

    public override void Apply(float progress, bool snapped)
    {
        var value = At(Math.Clamp(progress, 0, 1));
        set(snapped ? Rounding.Whole(value) : value);
    }

    public override void Finish(bool snapped)
    {
        if (points.Count > 0) set(snapped ? Rounding.Whole(points[^1]) : points[^1]);
    }

    private void Measure()
    {
        lengths.Clear();
        lengths.Add(0);
        var last = corners[0];
        // With a single corner the loop does not run; the length stays 0 and At returns that
        // corner without calling Curve, which needs two.
        for (var i = 1; i <= (corners.Count - 1) * Subdivisions; i++)
        {
            var point = Curve((float)i / Subdivisions);
            lengths.Add(lengths[^1] + Vector3.Distance(last, point));
            last = point;
        }
    }

    private Vector3 At(float progress)
    {
        var wanted = progress * lengths[^1];
        if (wanted <= 0) return corners[0];
        // A miss yields the complement of the next larger entry. On a straight path of length 10
        // with two corners, progress 0.25 wants 2.5, finds place 3 and part 0.5, and evaluates the
        // curve at 0.25.
        var place = lengths.BinarySearch(wanted);
        if (place < 0) place = ~place;
        if (place >= lengths.Count) return corners[^1];
        var length = lengths[place] - lengths[place - 1];
        var part = length > 0 ? (wanted - lengths[place - 1]) / length : 0;
        return Curve((place - 1 + part) / Subdivisions);
    }

    private Vector3 Curve(float at)
    {
        // At the far end the whole part of the position is the last corner, so the segment steps
        // back by one and t becomes 1.
        var segment = Math.Min((int)at, corners.Count - 2);
        var t = at - segment;
        Vector3 b = corners[segment], c = corners[segment + 1];
        var a = segment > 0 ? corners[segment - 1] : 2 * b - c;
        var d = segment + 2 < corners.Count ? corners[segment + 2] : 2 * c - b;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
