/*
 * Gives the colour at a time by mixing the two neighbouring keys, and the end colours outside
 * them.
 */
namespace Engine.Particles;

[Stored]
public record struct ColorKey([property: Stored] float Time, [property: Stored] Color Color);

/// <summary>A colour over a time from 0 to 1, even between its keys.</summary>
[Stored]
public sealed class ColorKeys
{
    [Stored] private ColorKey[] keys = [];

    public ColorKeys() { }

    /// <summary>Sorted by time.</summary>
    public ColorKeys(params ColorKey[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public ColorKeys(Color from, Color to) : this(new ColorKey(0, from), new ColorKey(1, to)) { }

    public Color At(float time)
    {
        if (keys.Length == 0) return Color.White;
        // Written as a negation so that NaN ends here too.
        if (!(time > keys[0].Time)) return keys[0].Color;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time) continue;
            // The divisor is above 0, because the loop passes keys with equal times together.
            // Between keys at 0.2 and 0.6, time 0.3 has a share of 0.25.
            return Color.Lerp(keys[i - 1].Color, keys[i].Color, (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time));
        }
        return keys[^1].Color;
    }
}
