/*
 * Checks the small value types and functions: curves, noise, shared random numbers, angles and
 * colours. They need no world or frames, so the tests call them directly and compare with numbers
 * worked out by hand. SharedRandom is static state, which is why its test seeds it before drawing.
 */
namespace Engine.Tests.Values;

public sealed class ValueTests
{
    [Fact]
    public void A_curve_holds_its_ends_and_its_held_keys()
    {
        // The keys are given out of order. The infinite tangent at time 1 holds the value 3 until
        // the key at 2, where it jumps to 5; at 2.5 the curve is halfway from 5 to 1, which is 3.
        var curve = new Curve(
            new CurveKey(3, 1), new CurveKey(0, 2, 0, 1), new CurveKey(1, 3, 1, float.PositiveInfinity), new CurveKey(2, 5));
        (float Time, float Value)[] cases = [(-1, 2), (0, 2), (0.5f, 2.5f), (1, 3), (1.99f, 3), (2, 5), (2.5f, 3), (3, 1), (9, 1)];
        foreach (var (time, value) in cases) Assert.Equal(value, curve.Evaluate(time), 1e-4f);
        Assert.Equal(0, new Curve().Evaluate(1));
        Assert.Equal(2.5f, Curve.Linear(0, 0, 4, 10).Evaluate(1), 1e-4f);
        // A quarter of the way, 3 * 0.25² - 2 * 0.25³ = 0.15625 of the rise of 10.
        Assert.Equal(1.5625f, Curve.EaseInOut(0, 0, 4, 10).Evaluate(1), 1e-4f);
    }

    [Fact]
    public void Noise_is_smooth_and_stays_within_its_range()
    {
        var random = new Random(1);
        // Start at the opposite ends, so the first sample replaces both.
        float low = 1, high = 0;
        for (var i = 0; i < 100_000; i++)
        {
            float x = random.NextSingle() * 40_000 - 20_000, y = random.NextSingle() * 100 - 50;
            var value = Noise.Perlin(x, y);
            low = Math.Min(low, value);
            high = Math.Max(high, value);
            // At whole coordinates the noise is exactly in the middle of its range.
            Assert.Equal(0.5f, Noise.Perlin(MathF.Floor(x), MathF.Floor(y)));
            // The small step goes along y, which stays within 50. Near x = 20,000 neighbouring
            // floats are about 0.002 apart, too coarse for a step of 0.001.
            Assert.InRange(Math.Abs(Noise.Perlin(x, y + 0.001f) - value), 0, 0.01f);
        }
        Assert.InRange(low, 0, 0.2f);
        Assert.InRange(high, 0.8f, 1);
    }

    [Fact]
    public void One_seed_gives_one_sequence()
    {
        SharedRandom.Seed(5);
        float[] first = [SharedRandom.Value, SharedRandom.Next(0, 100), SharedRandom.Next(1f, 2f)];
        SharedRandom.Seed(5);
        Assert.Equal<float[]>(first, [SharedRandom.Value, SharedRandom.Next(0, 100), SharedRandom.Next(1f, 2f)]);
        // An empty or reversed range gives its lower bound, and a range of one value gives that
        // value, even at the lowest int.
        Assert.Equal((0, 7, int.MinValue), (SharedRandom.Next(0, 0), SharedRandom.Next(7, 3), SharedRandom.Next(int.MinValue, int.MinValue + 1)));
    }

    [Theory]
    [InlineData(350, 10, 20)]
    [InlineData(10, 350, -20)]
    [InlineData(0, 540, 180)]
    public void Angles_differ_by_the_shorter_way(float a, float b, float expected) => Assert.Equal(expected, Maths.AngleDifference(a, b), 1e-3f);

    [Fact]
    public void Colours_clamp_and_round_to_bytes()
    {
        // 2 and -1 clamp to 255 and 0, 0.5 * 255 = 127.5 rounds up to 128, and alpha is 1 when
        // left out.
        Assert.Equal(new Color32(255, 0, 128, 255), (Color32)new Color(2, -1, 0.5f));
        Assert.Equal(new Color(1, 1, 1, 1), Color.Lerp(Color.Black, Color.White, 5));
    }
}
