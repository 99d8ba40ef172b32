/*
 * Holds what paths share: units, the search for the nearest place, wrapping and orientation, while
 * derived classes say how the curve runs. The AtUnit methods turn a distance into waypoints
 * through ToPathUnits and then call the abstract evaluators, which take waypoints. The distance
 * table is kept once made, so a changed curve must be followed by InvalidateDistanceCache, as
 * CheckFields does.
 */
namespace Game.Cameras.Paths;

/// <summary>A curve through waypoints. Places on it are counted in waypoints (1.5 is half way from the second to the third) or by distance.</summary>
public abstract partial class GEVPathBase : Component, IFieldCheck
{
    private const int MostStepsOfSearch = 100, SearchPasses = 3;

    /// <summary>Samples of a piece, to measure distances.</summary>
    public int m_Resolution = 20;
    public Appearance m_Appearance = new();

    public enum PositionUnits
    {
        PathUnits = 0,
        Distance = 1,
    }

    public abstract float MinPos { get; }
    public abstract float MaxPos { get; }

    /// <summary>The last waypoint leads to the first.</summary>
    public abstract bool Looped { get; }
    public abstract int DistanceCacheSampleStepsPerSegment { get; }

    /// <summary>In the world.</summary>
    public abstract Vector3 EvaluatePosition(float pos);
    public abstract Vector3 EvaluateTangent(float pos);
    public abstract Quaternion EvaluateOrientation(float pos);

    public virtual float NormalizePos(float pos) => Wrap(pos, MaxPos, Looped);

    public float MinUnit(PositionUnits units) => units == PositionUnits.Distance ? 0 : MinPos;

    /// <summary>
    /// For distances this may first sample the whole path.
    /// </summary>
    public float MaxUnit(PositionUnits units) => units == PositionUnits.Distance ? PathLength : MaxPos;

    public virtual float NormalizeUnit(float pos, PositionUnits units) =>
        units == PositionUnits.Distance ? NormalizePathDistance(pos) : NormalizePos(pos);

    public Vector3 EvaluatePositionAtUnit(float pos, PositionUnits units) => EvaluatePosition(ToPathUnits(pos, units));

    public Vector3 EvaluateTangentAtUnit(float pos, PositionUnits units) => EvaluateTangent(ToPathUnits(pos, units));

    public Quaternion EvaluateOrientationAtUnit(float pos, PositionUnits units) => EvaluateOrientation(ToPathUnits(pos, units));

    /// <summary>The place nearest to p, in waypoints. A negative radius searches the whole path.</summary>
    public virtual float FindClosestPoint(Vector3 p, int startSegment, int searchRadius, int stepsPerSegment)
    {
        var (start, end) = (MinPos, MaxPos);
        if (searchRadius >= 0)
        {
            // The reach stops at half the path. From piece 2 with radius 1 the search runs from 1
            // to 4: the piece itself and one on each side.
            var reach = MathF.Floor(Math.Min(searchRadius, (end - start) / 2));
            (start, end) = (startSegment - reach, startSegment + reach + 1);
            // A closed path may be searched past its ends, as evaluation wraps the place.
            if (!Looped) (start, end) = (Math.Max(start, MinPos), Math.Min(end, MaxPos));
        }
        stepsPerSegment = Math.Clamp(stepsPerSegment, 1, MostStepsOfSearch);
        var (step, best, nearest) = (1f / stepsPerSegment, (float)startSegment, float.MaxValue);
        // Later passes search one step around the best place with finer steps: 5 a piece gives
        // 0.2, 0.04 and 0.008. With one step a piece the steps would not shrink, so a single pass
        // is enough.
        for (var passes = stepsPerSegment == 1 ? 1 : SearchPasses; passes > 0; passes--)
        {
            var (from, count) = (EvaluatePosition(start), (int)MathF.Round((end - start) / step));
            for (var i = 1; i <= count; i++)
            {
                var at = start + i * step;
                var to = EvaluatePosition(at);
                // Between two samples the curve is taken as straight.
                var share = p.ClosestPointOnSegment(from, to);
                var distance = Vector3.DistanceSquared(p, Vector3.Lerp(from, to, share));
                // A step of 0.2 ending at 1.4 with share 0.25 gives 1.4 - 0.15 = 1.25. The best
                // distance is kept across passes, so a later pass cannot make the result worse.
                if (distance < nearest) (nearest, best) = (distance, at - (1 - share) * step);
                from = to;
            }
            (start, end, step) = (best - step, best + step, step / stepsPerSegment);
        }
        // On a closed path this can lie outside MinPos to MaxPos; evaluation wraps it.
        return best;
    }

    void IFieldCheck.CheckFields() => InvalidateDistanceCache();

    protected static float Wrap(float value, float length, bool looped)
    {
        // The remainder by a length of 0 would be NaN.
        if (length == 0) return 0;
        if (!looped) return Math.Clamp(value, 0, length);
        value %= length;
        // On a length of 4, -0.5 becomes 3.5.
        return value < 0 ? value + length : value;
    }

    /// <summary>Turned along the way, with the node's up, then rolled.</summary>
    protected Quaternion Orient(Vector3 way, float roll) => way.AlmostZero() ? Transform.Rotation
        : Rotations.Look(way, Vector3.Transform(Vector3.UnitY, Transform.Rotation)) * EngineQuaternionExtensions.About(Vector3.UnitZ, roll);

    private float ToPathUnits(float pos, PositionUnits units) => units == PositionUnits.Distance ? GetPathPositionFromDistance(pos) : pos;

    /// <summary>For authors.</summary>
    [Stored]
    public sealed class Appearance
    {
        public Color pathColor = new(0, 1, 0);
        public Color inactivePathColor = new(0.5f, 0.5f, 0.5f);
        public float width = 0.2f;
    }
}
