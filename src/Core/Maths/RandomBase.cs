namespace TamselCore;

/// <summary>
/// The battle's source of chance: every draw is derived from the raw step that a subclass supplies. How many
/// steps each operation takes, and in what width it computes, is part of what makes a replay agree.
/// </summary>
public abstract class RandomBase
{
    private const float RawToUnit = 4.656613e-10f;

    protected int seed;

    protected RandomBase() : this((int)(DateTime.Now.Ticks / TimeSpan.TicksPerSecond))
    {
    }

    protected RandomBase(int seed)
    {
        this.seed = seed;
    }

    public int getSeed() => seed;

    public void setSeed(int seed) => this.seed = seed;

    /// <summary>The raw step, 0 to 2147483646.</summary>
    public abstract int randomInt();

    public float randomFloat() => randomInt() * RawToUnit;

    public double randomDouble() => randomInt() / 2147483647.0;

    /// <summary>A value between the two, both included. Equal bounds draw nothing.</summary>
    public int randomValue(int v1, int v2)
    {
        if (v1 == v2) return v1;
        var low = Math.Min(v1, v2);
        var width = unchecked(Math.Max(v1, v2) - low + 1);
        return unchecked(low + (randomInt() % width));
    }

    public float randomValue(float v1, float v2)
    {
        if (v1 < v2) return ((v2 - v1) * randomFloat()) + v1;
        return v1 > v2 ? ((v1 - v2) * randomFloat()) + v2 : v1;
    }

    public double randomValue(double v1, double v2)
    {
        if (v1 < v2) return ((v2 - v1) * randomDouble()) + v1;
        return v1 > v2 ? ((v1 - v2) * randomDouble()) + v2 : v1;
    }
}
