/*
 * Checks effects that change attributes, magic and a side's SP interval by giving them to fighters
 * of a small arena, in several tests taking them off again, and comparing the numbers. In
 * x.Give(buff, y) x bears the effect and y is its author, so a theft that Hero puts on Foe fills
 * Hero. Percentages are kept as whole ten-thousandths, 3000 for 0.3, so rounding can leave traces.
 * Each case has its own arena, as xUnit builds the class anew.
 */
namespace Battle.Tests.Effects;

public sealed class AttributeKindTests
{
    private readonly Arena arena = new(1, 2);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    /// <summary>Each reduction takes its share of what the others let through.</summary>
    [Theory]
    [InlineData(0.3, "3000 5100 6570 5100 3000 0")]
    [InlineData(1, "9999 9999 9999 9999 9999 0")]
    [InlineData(0.9, "9000 9900 9990 9900 9000 0")]
    public void Reductions_multiply_and_come_off_again(double share, string expected)
    {
        var seen = new List<long>();
        // 0.3 takes 3000, then 0.3 of the remaining 7000 makes 5100, then 0.3 of 4900 makes 6570.
        // A full share stops at 9999.
        for (var i = 1; i <= 3; i++) Note(() => Hero.Give(Buffs.Of(500 + i, ESkillEffectType.EffPsyDRChange, [share]), Hero));
        // The first given goes first, so coming off must not rely on reverse order.
        for (var i = 1; i <= 3; i++) Note(() => Hero.Effect.ClearAloneEffect(500 + i, false, null));
        Assert.Equal(expected, string.Join(' ', seen));

        void Note(Action change)
        {
            change();
            seen.Add(Math.Abs(Hero.Data[EFightProp.EffPsyDRChangePercent]));
        }
    }

    [Theory]
    [InlineData(0.3, 19)]
    [InlineData(0.1, 69)]
    [InlineData(0.25, 5)]
    [InlineData(-0.2, 12)]
    public void Many_reductions_leave_next_to_nothing_behind(double share, int count)
    {
        for (var times = 0; times < 60; times++)
        {
            for (var i = 0; i < count; i++) Hero.Give(Buffs.Of(500 + i, ESkillEffectType.EffPsyDRChange, [share]), Hero);
            for (var i = 0; i < count; i++) Hero.Effect.ClearAloneEffect(500 + i, false, null);
        }
        // Multiplied shares lose fractions as whole numbers, so sixty rounds may leave a rest, but
        // it must stay below one percent.
        Assert.InRange(Hero.Data[EFightProp.EffPsyDRChangePercent], -99, 99);
    }

    /// <summary>Five stacks take the whole maximum, but no magic comes of that.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffMaxHpChange)]
    [InlineData(ESkillEffectType.EffMaxHpChangeEX)]
    public void A_smaller_maximum_never_kills(ESkillEffectType kind)
    {
        var row = Buffs.Of(500, kind, [-0.2], new { CoverType = EffectAdd.Overlays, OverlapNum = 5L });
        SetMp(Hero, 100);
        for (var i = 0; i < 5; i++) Hero.Give(row, Foe);
        arena.Run(2);
        // Five times -0.2 would make the maximum 0, but it stops at 1. The later return to 1000
        // shows that this stop leaves no offset behind.
        Assert.Equal((1, 1, 100), (Hero.Data[EFightProp.MaxHp], Hero.Data[EFightProp.Hp], Hero.Mp));
        Assert.False(Hero.IsDie);
        Hero.Effect.ClearEffect(500);
        Assert.Equal(1000, Hero.Data[EFightProp.MaxHp]);
    }

    [Fact]
    public void Who_copies_a_tiny_share_lives()
    {
        // The first share, the one for hit points, is 0, yet the copying Hero keeps 1.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffCopyAttribute, [0, 1, 1, 1]), Hero);
        Assert.Equal((1, 1), (Hero.Data[EFightProp.MaxHp], Hero.Data[EFightProp.Hp]));
    }

    /// <summary>What it changes wakes somebody who brings it once more.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    public void A_stack_that_comes_while_an_effect_begins_counts_once(double delay)
    {
        var row = Buffs.Of(500, ESkillEffectType.EffMaxHpChange, [0.2], new { CoverType = EffectAdd.Overlays, OverlapNum = 5L, EffectDelayTime = delay });
        var more = 1;
        Hero.AddEvent(ESceneObjectViewEvent.Prop, args =>
        {
            // The counter drops before Give runs, so the change caused by that stack cannot start
            // a third one. Two stacks of 0.2 make 1400.
            if (args[0] is EFightProp.MaxHp && more-- > 0) Hero.Give(row, Hero);
        });
        Hero.Give(row, Hero);
        // Lets the delay of 0.1 run out before the maximum is read.
        arena.Run(10);
        Assert.Equal(1400, Hero.Data[EFightProp.MaxHp]);
        Hero.Effect.ClearEffect(500);
        Assert.Equal(1000, Hero.Data[EFightProp.MaxHp]);
    }

    [Fact]
    public void Stolen_attack_follows_its_owner_and_returns()
    {
        Hero.Data.SetInitProp((int)EFightProp.Atk, 500);
        Foe.Data.SetInitProp((int)EFightProp.Atk, 1000);
        Foe.AddProp(EFightProp.EffAtkPercent, 2000);
        var row = Buffs.Of(500, ESkillEffectType.EffStealAttribute, [0, 0.1, 1, 0, 0, 1], new { CoverType = EffectAdd.Overlays, OverlapNum = 3L });
        for (var i = 0; i < 3; i++) Foe.Give(row, Hero);
        // Foe has 1000 plus 20%, so 1200, and three stacks take 30% of it, 360: 500 + 360 and 1200
        // - 360.
        Assert.Equal((860, 840), (Hero.Data[EFightProp.Atk], Foe.Data[EFightProp.Atk]));
        Foe.AddProp(EFightProp.EffAtkPercent, 1000);
        // The theft is worked out anew when its source changes: 30% of 1300 is 390.
        Assert.Equal((890, 910), (Hero.Data[EFightProp.Atk], Foe.Data[EFightProp.Atk]));
        Foe.Effect.ClearEffect(500);
        Assert.Equal((500, 1300), (Hero.Data[EFightProp.Atk], Foe.Data[EFightProp.Atk]));
    }

    [Fact]
    public void Speed_that_follows_hit_points_leaves_no_rest()
    {
        EFightProp[] speeds =
        [
            EFightProp.EffEventSpeedPercent, EFightProp.EffPublicSpeedPercent, EFightProp.EffSkillSpeedPercent,
            EFightProp.EffEventSpeedDecreasePercent, EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffSkillSpeedDecreasePercent,
        ];
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffAttributeByHpChange, [-0.1, 10, 0.05, 11, 0.07, 10, -0.01]), Hero);
        for (var i = 0; i < 10; i++)
        {
            // Each turn loses 17 net, so the speeds are worked out again at uneven values, and a
            // remainder from any step would still show after clearing.
            Hero.AddProp(EFightProp.Hp, -77);
            Assert.NotEqual(0, Hero.Data[EFightProp.EffEventSpeedPercent]);
            Hero.AddProp(EFightProp.Hp, 60);
        }
        Hero.Effect.ClearEffect(Hero.Effect.AllEffects.Keys[0]);
        Assert.All(speeds, speed => Assert.Equal(0, Hero.Data[speed]));
    }

    /// <summary>They have 300 and 100 before.</summary>
    [Theory]
    [InlineData("1 2 0.1", 270, 130)]
    [InlineData("1 1 500", 0, 400)]
    [InlineData("2 1 30", 330, 70)]
    public void Magic_moves_between_author_and_bearer(string values, long foe, long hero)
    {
        SetMp(Foe, 300);
        SetMp(Hero, 100);
        // A first value of 1 moves magic to the author, 2 to the bearer; a second value of 1 means
        // an amount, 2 a share. Asking 500 of 300 moves only 300.
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffStealMp, Array.ConvertAll(values.Split(' '), double.Parse)), Hero);
        Assert.Equal((foe, hero), (Foe.Mp, Hero.Mp));
    }

    /// <summary>Two take shares of one gain: the source only loses the larger one.</summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(2, 70)]
    public void A_gain_of_magic_is_shared(int type, long kept)
    {
        Foe.Give(Buffs.Of(500, ESkillEffectType.EffShareMp, [0.3, 1, type]), Hero);
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffShareMp, [0.2, 1, type]), arena.Defenders[1]);
        Foe.AddMp(100, true, false);
        // The takers get 30 and 20 with either type. Type 1 costs the source nothing; type 2 costs
        // it 30, not 50.
        Assert.Equal((kept, 30, 20), (Foe.Mp, Hero.Mp, arena.Defenders[1].Mp));
    }

    [Theory]
    [InlineData(false, 50)]
    [InlineData(true, 0)]
    public void Saved_magic_comes_back_unless_a_newer_effect_takes_over(bool isReplaced, long returned)
    {
        var row = Buffs.Of(500, ESkillEffectType.EffSaveExMp, [100, 0.5], new { CoverType = EffectAdd.Override });
        Hero.Give(row, Hero);
        SetMp(Hero, Hero.MaxMp);
        // At full magic both gains are excess: 130, of which 100 can be saved, and half of that
        // returns as 50.
        Hero.AddMp(60, false, false);
        Hero.AddMp(70, false, false);
        // Emptied so that the magic which comes back can be read off directly.
        SetMp(Hero, 0);
        if (isReplaced) Hero.Give(row, Hero);
        else Hero.Effect.ClearEffect(500);
        Assert.Equal(returned, Hero.Mp);
    }

    /// <summary>The interval at which a side gains SP, in parts of the plain one, as effects come and go.</summary>
    [Fact]
    public void Effects_on_the_sides_interval_add_up_in_any_order()
    {
        var side = arena.Scene.Battle.Attackers!;
        side.mSpResumeTime = 6;
        var seen = new List<double>();
        // A speed of 0 means taking the effect off. The interval is 6 / (1 + sum), so 3, 2 and 3;
        // with -2.5 the divisor is -0.5 and then -1.5, and a negative divisor gives
        // double.MaxValue. Clearing the last effect restores 6.
        foreach (var (id, speed) in new (long, double)[] { (501, 1), (502, 1), (501, 0), (503, -2.5), (502, 0), (503, 0) })
        {
            if (speed == 0) Hero.Effect.ClearAloneEffect(id, false, null);
            else Hero.Give(Buffs.Of(id, ESkillEffectType.EffSpRecoverChange, [speed]), Hero);
            seen.Add(side.mSpResumeTime);
        }
        Assert.Equal([3, 2, 3, double.MaxValue, double.MaxValue, 6], seen);
    }

    private static void SetMp(Fighter fighter, long value) => fighter.SetMp(value, false);
}
