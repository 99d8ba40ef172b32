namespace ContentBuilder.Clips;

/// <summary>Curves of movement. Times in seconds, everything else as the caller means it.</summary>
public static class Motion
{
    /// <summary>A value that glides from key to key, at rest on each of them.</summary>
    public static float Keys(float time, params ReadOnlySpan<(float Time, float Value)> keys)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            var t = (time - keys[i - 1].Time) / Math.Max(keys[i].Time - keys[i - 1].Time, 1e-5f);
            return float.Lerp(keys[i - 1].Value, keys[i].Value, t * t * (3 - 2 * t));
        }
        return keys[^1].Value;
    }

    /// <summary>Draws back, shoots over the goal by an eighth, settles: the way everything here moves.</summary>
    public static float Act(float time, float start, float contact, float end, float wind = 0.28f)
    {
        var draw = start + (contact - start) * 0.6f;
        return Keys(time, (start, 0), (draw, -wind), (contact, 1.12f), (contact + (end - contact) * 0.25f, 0.96f), (end, 0));
    }

    /// <summary>-1 to 1, turns = whole swings in the given length, so that loops close.</summary>
    public static float Swing(float time, float length, float turns = 1, float phase = 0) =>
        MathF.Sin((time / length * turns + phase) * MathF.Tau);

    /// <summary>0 to 1 and back, once in each turn.</summary>
    public static float Bounce(float time, float length, float turns = 1, float phase = 0) =>
        MathF.Abs(MathF.Sin((time / length * turns + phase) * MathF.PI));

    /// <summary>1 for a moment around the given time, 0 elsewhere.</summary>
    public static float Blip(float time, float at, float half) => Math.Max(0, 1 - MathF.Abs(time - at) / half);
}
