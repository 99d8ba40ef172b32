/*
 * Checks how FighterData works out final properties, decodes signed numbers and counts its skills.
 * A write through the indexer sets the base value, and a read gives the result after raises and
 * transfers, so the tests set 1000 and read back something else. xUnit builds a new arena for each
 * case, so no values carry over.
 */
namespace Battle.Tests.Fighters;

public sealed class FighterDataTests
{
    private readonly Arena arena = new(3, 1);

    private FighterData Data => arena.Hero.Data;

    /// <summary>
    /// What is turned goes off before the raise, and the transfer comes last: 1000 * 1.15 + 50 =
    /// 1200. In the last case 1000 - 1200 leaves nothing to raise; the other order would give 1500
    /// - 1200 = 300. The result stops at 0.
    /// </summary>
    [Theory]
    [InlineData(1500, 0, 50, 1200)]
    [InlineData(-10000, 0, 0, 0)]
    [InlineData(-10000, 0, 30, 30)]
    [InlineData(0, 0, -2000, 0)]
    [InlineData(5000, 1200, 0, 0)] // turned into something else altogether
    public void Attack_is_raised_turned_and_transferred(long percent, long turned, long transferred, long expected)
    {
        Data[EFightProp.Atk] = 1000;
        Data[EFightProp.EffAtkPercent] = percent;
        Data.TurnDecreaseProps[(int)EFightTurnProp.Atk] = turned;
        Data.TransIncreaseProps[(int)EFightTransProp.Atk] = Math.Max(0, transferred);
        Data.TransDecreaseProps[(int)EFightTransProp.Atk] = Math.Max(0, -transferred);
        Assert.Equal(expected, Data[EFightProp.Atk]);
    }

    /// <summary>
    /// Unlike attack, a rate has no floor at 0: 100 - 400 + 50 = -250. The bare index 5 has to stay
    /// the transfer slot of AvdRate.
    /// </summary>
    [Fact]
    public void Rates_may_fall_below_zero_and_know_their_transfer_slots()
    {
        Data[EFightProp.AvdRate] = 100;
        Data[EFightProp.EffAvdRate] = -400;
        Data.TransIncreaseProps[5] = 50;
        Assert.Equal(-250, Data[EFightProp.AvdRate]);
    }

    /// <summary>
    /// The rest is value / 10, negative if the last digit is 1: 1231 gives -123, but 1235 gives
    /// 123.
    /// </summary>
    [Theory]
    [InlineData(1235, 123)]
    [InlineData(1231, -123)]
    [InlineData(11, -1)]
    [InlineData(10, 1)]
    [InlineData(9, 0)]
    public void The_last_digit_is_the_sign(ulong value, long expected) => Assert.Equal(expected, FighterData.FixProp(value));

    [Fact]
    public void Monsters_grow_with_level_kind_and_rate()
    {
        Data.SetInitProp(Rows.Of<monster_cfg>(1, new { MonsterID = 20L, CardID = 1L, Level = 20L, rate = 20L }));
        Assert.Equal((1800, 1800, 700), (Data[EFightProp.MaxHp], Data[EFightProp.Hp], Data[EFightProp.HitRate]));
    }

    /// <summary>
    /// The average is a whole number: 31 / 3 gives 10.
    /// </summary>
    [Fact]
    public void A_sides_own_fighter_is_the_average()
    {
        foreach (var (fighter, atk) in arena.Attackers.Zip([10L, 10, 11])) fighter.Data.SetInitProp((int)EFightProp.Atk, atk);
        var own = arena.Scene.Battle.Attackers!.TeamFighter!;
        own.Data.SetInitVirtualFighterProp(arena.Attackers);
        Assert.Equal(10, own.Data[EFightProp.Atk]);
    }

    /// <summary>
    /// A skill given again is counted, not listed again, so 111 goes only with the second removal.
    /// </summary>
    [Fact]
    public void What_is_given_twice_is_taken_back_twice()
    {
        Data.SetSkills([10ul]);
        Data.AddSkills([121, 111], 0);
        Data.AddSkills([111], 0);
        Assert.Equal([101, 121, 111], Data.Skills1.Select(skill => skill.Sid));
        Data.RemoveSkills([111]);
        Assert.Equal(3, Data.Skills1.Length);
        Data.RemoveSkills([111]);
        Assert.Equal([101, 121], Data.Skills1.Select(skill => skill.Sid));
    }
}
