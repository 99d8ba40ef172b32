namespace Engine.Animation;

public enum TrackPart { Position, Rotation, Scale }

/// <summary>The local position, rotation or scale of one node, even between its keys.</summary>
[Stored]
public sealed class TransformTrack
{
    /// <summary>From the player's node down, as in "root/body/head"; "" is that node.</summary>
    public string Path = "";
    public TrackPart Part;

    /// <summary>In seconds, rising.</summary>
    public float[] Times = [];

    /// <summary>One for each time: x, y, z, and w of a rotation.</summary>
    public Vector4[] Values = [];

    /// <summary>
    /// A track through even samples that leaves out what the remaining keys give anyway, within the tolerance
    /// (metres, or parts of a rotation or scale).
    /// </summary>
    public static TransformTrack FromSamples(string path, TrackPart part, ReadOnlySpan<Vector4> samples, float rate = 30, float tolerance = 0.0005f)
    {
        var times = new List<float>();
        var values = new List<Vector4>();
        for (var from = 0; from < samples.Length;)
        {
            times.Add(from / rate);
            values.Add(samples[from]);
            if (from == samples.Length - 1) break;
            var to = from + 1;
            while (to + 1 < samples.Length && IsEven(samples[from..(to + 2)], part, tolerance)) to++;
            from = to;
        }
        if (values.TrueForAll(value => IsNear(value, values[0], part, tolerance)))
        {
            times.RemoveRange(1, times.Count - 1);
            values.RemoveRange(1, values.Count - 1);
        }
        return new TransformTrack { Path = path, Part = part, Times = [.. times], Values = [.. values] };
    }

    public Vector4 At(float time)
    {
        var times = Times;
        var values = Values;
        var last = Math.Min(times.Length, values.Length) - 1;
        if (last < 0) return default;
        if (!(time > times[0])) return values[0];
        if (time >= times[last]) return values[last];
        // keys lie about evenly: the right one is near the guess
        var key = Math.Clamp((int)(time / times[last] * last), 0, last - 1);
        while (times[key] > time) key--;
        while (times[key + 1] <= time) key++;
        return Mix(values[key], values[key + 1], (time - times[key]) / (times[key + 1] - times[key]), Part);
    }

    /// <summary>Rotations turn the shorter way.</summary>
    internal static Vector4 Mix(Vector4 a, Vector4 b, float share, TrackPart part)
    {
        if (part != TrackPart.Rotation) return a + (b - a) * share;
        if (Vector4.Dot(a, b) < 0) b = -b;
        var mixed = a + (b - a) * share;
        var length = mixed.LengthSquared();
        return length < 1e-12f ? b : mixed / MathF.Sqrt(length);
    }

    private static bool IsEven(ReadOnlySpan<Vector4> samples, TrackPart part, float tolerance)
    {
        for (var i = 1; i < samples.Length - 1; i++)
            if (!IsNear(Mix(samples[0], samples[^1], i / (samples.Length - 1f), part), samples[i], part, tolerance)) return false;
        return true;
    }

    private static bool IsNear(Vector4 a, Vector4 b, TrackPart part, float tolerance)
    {
        if (part == TrackPart.Rotation && Vector4.Dot(a, b) < 0) b = -b;
        return Vector4.DistanceSquared(a, b) <= tolerance * tolerance;
    }
}
