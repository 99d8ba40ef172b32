/*
 * Evaluates a path whose waypoints have no tangents; SplineHelpers works out two control points
 * for each piece, so that the curve passes smoothly through the waypoints. UpdateControlPoints
 * must run before they are read, and makes them anew when they were dropped or when the count or
 * m_Looped has changed. A waypoint moved in place is not noticed, so InvalidateDistanceCache has
 * to follow.
 */
namespace Game.Cameras.Paths;

/// <summary>Runs through its waypoints as smoothly as a curve can.</summary>
public class GEVSmoothPath : GEVPathBase
{
    public bool m_Looped;
    public Waypoint[] m_Waypoints = [];

    private Waypoint[]? m_ControlPoints1;
    private Waypoint[]? m_ControlPoints2;
    private bool m_IsLoopedCache;

    public override float MinPos => 0;
    public override float MaxPos => m_Waypoints.Length < 2 ? 0 : m_Looped ? m_Waypoints.Length : m_Waypoints.Length - 1;
    public override bool Looped => m_Looped;
    public override int DistanceCacheSampleStepsPerSegment => m_Resolution;

    /// <summary>
    /// The control points come from the same waypoints as the table, so both are dropped together.
    /// ResamplePath calls this too, and its first evaluation makes them again.
    /// </summary>
    public override void InvalidateDistanceCache()
    {
        base.InvalidateDistanceCache();
        (m_ControlPoints1, m_ControlPoints2) = (null, null);
    }

    /// <summary>
    /// With two or more waypoints, indexA is the start of a piece, where its control points are
    /// stored. On an open path of four, 3 gives 2 and 3, so pos - a is 1; on a closed one, 3.5
    /// gives 3 and 0.
    /// </summary>
    public float GetBoundingIndices(float pos, out int indexA, out int indexB)
    {
        pos = NormalizePos(pos);
        var count = m_Waypoints.Length;
        (indexA, indexB) = (0, 0);
        if (count < 2) return pos;
        indexA = (int)MathF.Floor(pos);
        // Wrapping a tiny negative place can round to the full length, which is the first waypoint
        // again.
        if (indexA >= count)
        {
            pos -= MaxPos;
            indexA = 0;
        }
        indexB = indexA + 1;
        if (indexB < count) return pos;
        if (m_Looped) indexB = 0;
        else (indexA, indexB) = (indexA - 1, indexB - 1);
        return pos;
    }

    public override Vector3 EvaluatePosition(float pos)
    {
        if (m_Waypoints.Length == 0) return Transform.Position;
        UpdateControlPoints();
        pos = GetBoundingIndices(pos, out var a, out var b);
        return Transform.PointToWorld(a == b ? m_Waypoints[a].position : SplineHelpers.Bezier3(
            pos - a, m_Waypoints[a].position, m_ControlPoints1![a].position, m_ControlPoints2![a].position, m_Waypoints[b].position));
    }

    public override Vector3 EvaluateTangent(float pos)
    {
        // A single waypoint makes no piece and has no control points to read.
        if (m_Waypoints.Length < 2) return Transform.Forward;
        UpdateControlPoints();
        pos = GetBoundingIndices(pos, out var a, out var b);
        return Transform.DirectionToWorld(SplineHelpers.BezierTangent3(
            pos - a, m_Waypoints[a].position, m_ControlPoints1![a].position, m_ControlPoints2![a].position, m_Waypoints[b].position));
    }

    public override Quaternion EvaluateOrientation(float pos)
    {
        if (m_Waypoints.Length == 0) return Transform.Rotation;
        // Also brings the control points up to date for the roll below.
        var way = EvaluateTangent(pos);
        pos = GetBoundingIndices(pos, out var a, out var b);
        return Orient(way, a == b ? m_Waypoints[a].roll : SplineHelpers.Bezier1(
            pos - a, m_Waypoints[a].roll, m_ControlPoints1![a].roll, m_ControlPoints2![a].roll, m_Waypoints[b].roll));
    }

    private void UpdateControlPoints()
    {
        var count = m_Waypoints.Length;
        if (count < 2 || m_IsLoopedCache == m_Looped && m_ControlPoints1?.Length == count && m_ControlPoints2?.Length == count) return;
        // The roll travels as the fourth component, so the same equations smooth it along with the
        // position.
        var knots = Array.ConvertAll(m_Waypoints, static waypoint => waypoint.AsVector4);
        // On an open path the last entries stay zero; no piece starts there, so they are not read.
        Vector4[] first = new Vector4[count], second = new Vector4[count];
        if (m_Looped) SplineHelpers.ComputeSmoothControlPointsLooped(ref knots, ref first, ref second);
        else SplineHelpers.ComputeSmoothControlPoints(ref knots, ref first, ref second);
        (m_ControlPoints1, m_ControlPoints2) = (Array.ConvertAll(first, Waypoint.FromVector4), Array.ConvertAll(second, Waypoint.FromVector4));
        m_IsLoopedCache = m_Looped;
    }

    [Stored]
    public record struct Waypoint
    {
        public Vector3 position;

        /// <summary>Degrees about the way.</summary>
        public float roll;

        internal readonly Vector4 AsVector4 => new(position, roll);

        internal static Waypoint FromVector4(Vector4 v) => new() { position = new(v.X, v.Y, v.Z), roll = v.W };
    }
}
