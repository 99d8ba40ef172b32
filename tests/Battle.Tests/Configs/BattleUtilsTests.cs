/*
 * Pins down the number comparisons, random draws, collection helpers and rotation that battles
 * rely on. Random results are made predictable by putting a ScriptedRandom into the arena's scene
 * before the call.
 */
namespace Battle.Tests.Configs;

public sealed class BattleUtilsTests
{
    /// <summary>
    /// The limit itself already counts as a difference: 1e-10 is greater and not equal, while half
    /// of it is equal in either direction.
    /// </summary>
    [Theory]
    [InlineData(1e-10, true, true, false, false, false)]
    [InlineData(5e-11, false, true, false, true, true)]
    [InlineData(0, false, true, false, true, true)]
    [InlineData(-5e-11, false, true, false, true, true)]
    [InlineData(-1e-10, false, false, true, true, false)]
    public void Doubles_compare_with_a_tolerance(double difference, bool greater, bool greaterEqual, bool less, bool lessEqual, bool equal)
    {
        Assert.Equal((greater, greaterEqual, less, lessEqual, equal), (
            BattleUtils.Greater(difference, 0), BattleUtils.GreaterEqual(difference, 0), BattleUtils.Less(difference, 0),
            BattleUtils.LessEqual(difference, 0), BattleUtils.EqualDouble(difference, 0)));
    }

    /// <summary>
    /// Singles are compared more coarsely than doubles: about 5e-6 apart is equal, about 1e-5 is
    /// not.
    /// </summary>
    [Theory]
    [InlineData(1f, 1.000005f, 0)]
    [InlineData(1f, 1.00001f, -1)]
    [InlineData(1.0001f, 1f, 1)]
    public void Singles_compare_with_another(float a, float b, int expected) => Assert.Equal(expected, BattleUtils.Compare(a, b));

    [Fact]
    public void A_random_point_draws_degrees_then_hundredths()
    {
        var arena = new Arena(1, 1);
        var center = new QVVector3d(1, 0, 1);
        arena.Scene.Random = new ScriptedRandom();
        Assert.Equal(center, BattleUtils.GetRandomPointByR(arena.Scene, center, 0));

        // A radius of 0.015 holds one whole hundredth, so the distance is 0.01 with only the angle
        // scripted.
        using (var one = new ScriptedRandom(90))
        {
            arena.Scene.Random = one;
            Assert.Equal(1.01, BattleUtils.GetRandomPointByR(arena.Scene, center, 0.015).z, 12);
        }
        // Ninety degrees points along z, so x stays 1. The distance is 250 hundredths, one more
        // than the scripted 249, which gives z = 1 + 2.5.
        using var two = new ScriptedRandom(90, 249);
        arena.Scene.Random = two;
        var point = BattleUtils.GetRandomPointByR(arena.Scene, center, 2.5);
        Assert.Equal((1.0, 3.5), (point.x, point.z));
    }

    [Fact]
    public void A_uid_in_use_is_drawn_again()
    {
        var arena = new Arena(1, 1);
        var used = (int)arena.Hero.Uid;
        // Uids come out 100 above the scripted number: the first draw hits the hero's uid, the
        // second gives 107.
        using var random = new ScriptedRandom(used - 100, 7);
        arena.Scene.Random = random;
        Assert.Equal(107, BattleUtils.GenerateUid(arena.Scene));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(3, 4)]
    [InlineData(16, 16)]
    [InlineData(17, 32)]
    public void Sizes_grow_by_powers_of_two(int size, int expected) => Assert.Equal(expected, CollectionForeachSyncUtility.FindNextPowerOfTwo(size));

    [Fact]
    public void A_loop_over_a_copy_may_change_the_collection()
    {
        List<int> numbers = [.. Enumerable.Range(0, 17)];
        var seen = 0;
        // The list is emptied during the first round, yet all 17 numbers must still arrive in
        // order. As 17 is no power of two, spare places of a rounded-up buffer would show as extra
        // rounds.
        foreach (var number in CollectionForeachSyncUtility.Foreach(numbers))
        {
            Assert.Equal(seen++, number);
            numbers.Clear();
            numbers.Add(99);
        }
        Assert.Equal(17, seen);
    }

    /// <summary>
    /// A quarter turn takes (1, 0) to (0, 1). The tiny x is what the cosine of Math.PI / 2 gives in
    /// doubles, so the result is expected unrounded.
    /// </summary>
    [Fact]
    public void A_turn_is_counter_clockwise()
    {
        var turned = RotationMatrix.RotateAngle(Math.PI / 2).Dot(QVVector2d.UnitX);
        Assert.Equal((6.123233995736766e-17, 1.0), (turned.x, turned.y));
        Assert.Throws<IndexOutOfRangeException>(() => default(QVMatrix2X2)[0, 2]);
    }
}
