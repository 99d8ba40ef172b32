/*
 * Pins the exact numbers QVRandom draws from a seed, and when it draws at all. Its whole state is
 * the seed, so getSeed shows whether a call has used up a draw; one draw more or less would shift
 * all that follow.
 */
namespace Core.Tests.Maths;

public class QVRandomTests
{
    [Theory]
    [InlineData(0, 520932930, 2109814277, 1372167785)]
    [InlineData(1, 520949737, 1831876918, 1346630739)]
    [InlineData(-1, 1626533910, 315606729, 800852908)]
    [InlineData(123459876, 0, 520932930, 2109814277)]
    public void Raw_draws_follow_from_the_seed(int seed, int first, int second, int third)
    {
        var random = new QVRandom(seed);
        Assert.Equal([first, second, third], [random.randomInt(), random.randomInt(), random.randomInt()]);
        // The last raw draw is the new seed. So the seed 123459876, which draws 0 first, goes on
        // with 520932930 just as seed 0 begins.
        Assert.Equal(third, random.getSeed());
    }

    [Fact]
    public void Equal_or_unordered_bounds_draw_nothing()
    {
        var random = new QVRandom(7);
        Assert.Equal(5, random.randomValue(5, 5));
        Assert.Equal(2.5, random.randomValue(2.5, 2.5));
        Assert.Equal(double.NaN, random.randomValue(double.NaN, 1.0));
        Assert.Equal(7, random.getSeed());
    }

    [Fact]
    public void Order_of_the_bounds_does_not_matter()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var value = new QVRandom(seed).randomValue(3, 7);
            Assert.InRange(value, 3, 7);
            // A new generator with the same seed makes both calls use the same raw draw.
            Assert.Equal(value, new QVRandom(seed).randomValue(7, 3));
        }
    }

    [Theory]
    [InlineData(2147483584, 1f)]
    [InlineData(2147483519, 0.99999994f)]
    public void Floats_reach_one_and_doubles_do_not(int raw, float expected)
    {
        // Floats just below 2^31 lie 128 apart. 2147483584 is halfway between 2147483520 and 2^31
        // and rounds up, giving 1, while 2147483519 goes to 2147483520 and gives 0.99999994. A
        // double holds either value exactly and stays below 1.
        Assert.Equal(expected, new FixedRandom(raw).randomFloat());
        Assert.True(new FixedRandom(raw).randomDouble() < 1.0);
    }

    private sealed class FixedRandom(int raw) : RandomBase(0)
    {
        public override int randomInt() => raw;
    }
}
