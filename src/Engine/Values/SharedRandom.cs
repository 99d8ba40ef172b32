namespace Engine.Values;

/// <summary>The one generator for everything but the battle.</summary>
public static class SharedRandom
{
    private static Random random = new();

    /// <summary>0 up to, not including, 1.</summary>
    public static float Value => random.NextSingle();

    public static void Seed(int seed) => random = new(seed);

    /// <summary>A whole number below max; min when there is none.</summary>
    public static int Next(int min, int max) => max <= min ? min : (int)random.NextInt64(min, max);

    public static float Next(float min, float max) => min + (max - min) * random.NextSingle();
}
