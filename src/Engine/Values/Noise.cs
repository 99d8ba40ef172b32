/*
 * Blends the slopes of the four whole-number corners around a point, first along x, then along y.
 * Slope hashes a corner to one of eight unit directions; no state is held, so equal input gives
 * equal output.
 */
namespace Engine.Values;

/// <summary>Smooth gradient noise that is the same for all time.</summary>
public static class Noise
{
    /// <summary>Within 0..1, and 0.5 at whole-number points.</summary>
    public static float Perlin(float x, float y)
    {
        // Floor, not a plain cast, keeps u within the cell for negative input: -0.25 lies in cell
        // -1 with u = 0.75.
        int left = (int)MathF.Floor(x), below = (int)MathF.Floor(y);
        float u = x - left, v = y - below;
        float s = Fade(u), t = Fade(v);
        var low = float.Lerp(Slope(left, below, u, v), Slope(left + 1, below, u - 1, v), s);
        var high = float.Lerp(Slope(left, below + 1, u, v - 1), Slope(left + 1, below + 1, u - 1, v - 1), s);
        // Four diagonals pointing at the cell's middle give 0.7071 there, and 0.5 + 0.7071 *
        // 0.7071 reaches 1.
        return Math.Clamp(0.5f + float.Lerp(low, high, t) * 0.70710678f, 0, 1);
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Slope(int column, int row, float u, float v)
    {
        var hash = (uint)column * 0x9E3779B1u ^ (uint)row * 0x85EBCA77u;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
        hash = (hash ^ hash >> 12) * 0x297A2D39u;
        hash ^= hash >> 15;
        const float diagonal = 0.70710678f;
        return (hash & 7) switch
        {
            0 => u,
            1 => -u,
            2 => v,
            3 => -v,
            4 => (u + v) * diagonal,
            5 => (u - v) * diagonal,
            6 => (v - u) * diagonal,
            _ => -(u + v) * diagonal,
        };
    }
}
