/*
 * Converts between waypoints and distance with two tables of equal size: m_PosToDistance holds the
 * length up to evenly spaced places, m_DistanceToPos the places at evenly spaced lengths. Reading
 * PathLength makes them when they are missing or the resolution has changed, and
 * InvalidateDistanceCache drops them. Both tables count from 0, which fits paths whose MinPos is
 * 0.
 */
namespace Game.Cameras.Paths;

// Between places in waypoints and distances along the curve, by a table that is made when first needed.
public abstract partial class GEVPathBase
{
    private const float ShortestLoop = 0.00001f, ShortestPath = 0.0001f;
    private const int MostSamples = 1 << 20;

    private float[]? m_DistanceToPos;
    private float[]? m_PosToDistance;
    private int m_CachedSampleSteps;
    private float m_PathLength;
    private float m_cachedPosStepSize;
    private float m_cachedDistanceStepSize;

    public float PathLength
    {
        get
        {
            if (DistanceCacheSampleStepsPerSegment < 1) return 0;
            if (!DistanceCacheIsValid()) ResamplePath(DistanceCacheSampleStepsPerSegment);
            return m_PathLength;
        }
    }

    /// <summary>
    /// Must be asked before the tables are read: through PathLength it also makes them and sets the
    /// step sizes.
    /// </summary>
    private bool IsTooShort => DistanceCacheSampleStepsPerSegment < 1 || PathLength < ShortestPath;

    public bool DistanceCacheIsValid() => MaxPos == MinPos
        || m_DistanceToPos is not null && m_PosToDistance is not null && m_CachedSampleSteps > 0 && m_CachedSampleSteps == DistanceCacheSampleStepsPerSegment;

    /// <summary>After waypoints have moved.</summary>
    public virtual void InvalidateDistanceCache()
    {
        (m_DistanceToPos, m_PosToDistance) = (null, null);
        (m_CachedSampleSteps, m_PathLength) = (0, 0);
    }

    public float NormalizePathDistance(float distance)
    {
        var length = PathLength;
        return length < ShortestLoop ? 0 : Wrap(distance, length, Looped);
    }

    public float GetPathPositionFromDistance(float distance)
    {
        if (IsTooShort) return MinPos;
        var at = NormalizePathDistance(distance) / m_cachedDistanceStepSize;
        return Read(m_DistanceToPos!, at, MaxPos);
    }

    public float GetPathDistanceFromPosition(float pos) =>
        IsTooShort ? 0 : Read(m_PosToDistance!, NormalizePos(pos) / m_cachedPosStepSize, m_PathLength);

    private static float Read(float[] table, float at, float end)
    {
        // At 4.25 the result lies a quarter of the way from entry 4 to entry 5. From the last
        // entry on, the end is given, as there is no next one.
        var i = (int)MathF.Floor(at);
        return i >= table.Length - 1 ? end : Maths.Lerp(table[i], table[i + 1], at - i);
    }

    private void ResamplePath(int stepsPerSegment)
    {
        InvalidateDistanceCache();
        // With 20 steps a piece, three pieces give steps of 0.05 and 60 samples; very long paths
        // get wider steps to keep to MostSamples.
        var step = Math.Max(1f / Math.Max(1, stepsPerSegment), (MaxPos - MinPos) / MostSamples);
        var count = (int)MathF.Round((MaxPos - MinPos) / step);
        (m_DistanceToPos, m_PosToDistance) = (new float[count + 1], new float[count + 1]);
        (m_CachedSampleSteps, m_cachedPosStepSize) = (stepsPerSegment, step);

        var last = EvaluatePosition(MinPos);
        for (var i = 1; i <= count; i++)
        {
            var place = EvaluatePosition(MinPos + i * step);
            m_PosToDistance[i] = m_PathLength += Vector3.Distance(place, last);
            last = place;
        }
        if (count < 1) return;
        m_cachedDistanceStepSize = m_PathLength / count;
        // Turns the table round in one pass: distances grow, so j need not go back. With step
        // 0.05, a distance three quarters of the way from entry 4 to entry 5 gives 0.05 * 4.75 =
        // 0.2375.
        for (int i = 1, j = 1; i <= count; i++)
        {
            var distance = i * m_cachedDistanceStepSize;
            while (m_PosToDistance[j] < distance && j < count) j++;
            var (before, after) = (m_PosToDistance[j - 1], m_PosToDistance[j]);
            // Two samples at one spot have no distance between them and would divide by zero.
            m_DistanceToPos[i] = step * ((after > before ? (distance - before) / (after - before) : 0) + j - 1);
        }
    }
}
