/*
 * Evaluates a path whose waypoints carry their own tangents in the node's frame, and gives the
 * results in the world. GetBoundingIndices wraps or clamps the place and picks the two waypoints;
 * pos - a is then the share of the way between them. Changed waypoints need
 * InvalidateDistanceCache, or distances are still read from the old curve.
 */
namespace Game.Cameras.Paths;

/// <summary>Each waypoint says how the curve comes and goes.</summary>
public class GEVPath : GEVPathBase
{
    private const float Epsilon = 0.0001f, FullTurn = 360;

    public bool m_Looped;
    public Waypoint[] m_Waypoints = [];

    public override float MinPos => 0;
    /// <summary>
    /// Four waypoints reach to 3 when open and to 4 when closed, as one more piece leads back to
    /// the first.
    /// </summary>
    public override float MaxPos => m_Waypoints.Length < 2 ? 0 : m_Looped ? m_Waypoints.Length : m_Waypoints.Length - 1;
    public override bool Looped => m_Looped;
    public override int DistanceCacheSampleStepsPerSegment => m_Resolution;

    /// <summary>The waypoints on both sides; twice the same when the place is one.</summary>
    public float GetBoundingIndices(float pos, out int indexA, out int indexB)
    {
        pos = NormalizePos(pos);
        var (count, nearest) = (m_Waypoints.Length, (int)MathF.Round(pos));
        // Within 0.0001 of a waypoint both indices are the same, so callers take its values
        // without a curve. On a closed path of four, 4 means waypoint 0.
        if (Math.Abs(pos - nearest) < Epsilon)
        {
            indexA = indexB = nearest == count ? 0 : nearest;
            return pos;
        }
        indexA = (int)MathF.Floor(pos);
        if (indexA >= count)
        {
            pos -= MaxPos;
            indexA = 0;
        }
        indexB = (int)MathF.Ceiling(pos);
        // On a closed path of four, 3.5 lies between waypoints 3 and 0.
        if (indexB >= count) indexB = 0;
        return pos;
    }

    public override Vector3 EvaluatePosition(float pos)
    {
        if (m_Waypoints.Length == 0) return Transform.Position;
        pos = GetBoundingIndices(pos, out var a, out var b);
        var (from, to) = (m_Waypoints[a], m_Waypoints[b]);
        return Transform.PointToWorld(a == b ? from.position
            : SplineHelpers.Bezier3(pos - a, from.position, from.position + from.tangent, to.position - to.tangent, to.position));
    }

    public override Vector3 EvaluateTangent(float pos)
    {
        if (m_Waypoints.Length == 0) return Transform.Forward;
        pos = GetBoundingIndices(pos, out var a, out var b);
        var (from, to) = (m_Waypoints[a], m_Waypoints[b]);
        return Transform.DirectionToWorld(a == b ? from.tangent
            : SplineHelpers.BezierTangent3(pos - a, from.position, from.position + from.tangent, to.position - to.tangent, to.position));
    }

    public override Quaternion EvaluateOrientation(float pos)
    {
        if (m_Waypoints.Length == 0) return Transform.Rotation;
        var way = EvaluateTangent(pos);
        pos = GetBoundingIndices(pos, out var a, out var b);
        var (from, to) = (m_Waypoints[a].roll, m_Waypoints[b].roll);
        if (a == b) return Orient(way, from);
        // On the closing piece whole turns are dropped: from 360 to 0 nothing rolls, instead of
        // one full turn back.
        if (b == 0) (from, to) = (from % FullTurn, to % FullTurn);
        return Orient(way, Maths.Lerp(from, to, pos - a));
    }

    [Stored]
    public record struct Waypoint
    {
        public Vector3 position;

        /// <summary>Direction and strength with which the curve comes and goes.</summary>
        public Vector3 tangent;

        /// <summary>Degrees about the way.</summary>
        public float roll;
    }
}
