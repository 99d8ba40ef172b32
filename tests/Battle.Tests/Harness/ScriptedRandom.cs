namespace Battle.Tests.Harness;

/// <summary>
/// A generator that gives the raw draws a test lists. It fails when more are drawn; <see cref="Dispose"/> fails when some
/// are left over.
/// </summary>
public sealed class ScriptedRandom(params int[] draws) : QVRandom(0), IDisposable
{
    private int next;

    public override int randomInt()
    {
        Assert.True(next < draws.Length, $"draw {next + 1} of {draws.Length} listed ones");
        return draws[next++];
    }

    /// <summary>The raw draw for which <see cref="RandomBase.randomDouble"/> gives this fraction.</summary>
    public static int Fraction(double value) => (int)(value * 2147483647.0);

    public void Dispose() => Assert.True(next == draws.Length, $"{next} of {draws.Length} listed draws were drawn");
}
