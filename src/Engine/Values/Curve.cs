/*
 * Keeps keys in order of time and blends neighbours with a cubic that meets their values and
 * slopes. Both the constructor and the factories fill the list through Add, whose order the search
 * in Evaluate needs. Outside the keys the nearest end value holds.
 */
namespace Engine.Values;

/// <summary>A smooth function through keys. An infinite slope holds a key's value until the next key.</summary>
[Stored]
public sealed class Curve
{
    [Stored] private List<CurveKey> keys = [];

    public Curve() { }

    public Curve(params IEnumerable<CurveKey> keys)
    {
        foreach (var key in keys) Add(key);
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    public static Curve Linear(float t0, float v0, float t1, float v1)
    {
        var slope = t1 == t0 ? 0 : (v1 - v0) / (t1 - t0);
        return new(new CurveKey(t0, v0, slope, slope), new CurveKey(t1, v1, slope, slope));
    }

    public static Curve EaseInOut(float t0, float v0, float t1, float v1) => new(new CurveKey(t0, v0), new CurveKey(t1, v1));

    /// <summary>Puts the key behind those of the same or an earlier time.</summary>
    public void Add(CurveKey key)
    {
        var place = keys.Count;
        while (place > 0 && keys[place - 1].Time > key.Time) place--;
        keys.Insert(place, key);
    }

    public float Evaluate(float t)
    {
        if (keys.Count == 0) return 0;
        // Negated so that NaN also ends here and never reaches the search.
        if (!(t > keys[0].Time)) return keys[0].Value;
        if (t >= keys[^1].Time) return keys[^1].Value;

        // The search keeps keys[low].Time <= t < keys[high].Time, so Between never divides by a
        // zero length.
        int low = 0, high = keys.Count - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= t) low = middle;
            else high = middle;
        }
        return Between(keys[low], keys[high], t);
    }

    private static float Between(in CurveKey a, in CurveKey b, float t)
    {
        if (float.IsInfinity(a.OutSlope) || float.IsInfinity(b.InSlope)) return a.Value;
        var length = b.Time - a.Time;
        var s = (t - a.Time) / length;
        float s2 = s * s, s3 = s2 * s;
        // Slopes are per unit of time, hence the factor length. From 0 to 1 with level ends, s =
        // 0.25 gives 0.1875 - 0.03125 = 0.15625.
        return (2 * s3 - 3 * s2 + 1) * a.Value + (s3 - 2 * s2 + s) * length * a.OutSlope
            + (3 * s2 - 2 * s3) * b.Value + (s3 - s2) * length * b.InSlope;
    }
}
