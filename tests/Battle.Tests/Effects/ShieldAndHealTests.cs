/*
 * Tests shields, heals and the balancing of hit points on a hero with two allies and one foe.
 * Shields add to a common pool on the bearer, which Pool reads as a tuple, while Missing shows
 * what got through to the hit points. Hurt, Heal and Shield give effects with exact amounts
 * through the small classes at the end, so the expected numbers follow from plain arithmetic.
 * Several tests end an effect at an awkward moment and then check that the pool or a later effect
 * is not left with a wrong remainder.
 */
namespace Battle.Tests.Effects;

public sealed class ShieldAndHealTests
{
    private const long Full = 1000;

    private readonly Arena arena = new(3, 1);

    private Fighter Hero => arena.Hero;

    private long Missing => Full - Hero.Data[EFightProp.Hp];

    private (long Total, long Absorbed, long Uncharged) Pool => (Hero.Data[EFightProp.EffGuardTotal], Hero.Data[EFightProp.EffGuardDmg], Hero.Data[EFightProp.EffGuardCurDmg]);

    public ShieldAndHealTests()
    {
        foreach (var fighter in arena.Attackers)
        {
            // Attack is 100 as well because the limit of a shield is a multiple of it.
            fighter.Data[EFightProp.MaxHp] = fighter.Data[EFightProp.Hp] = Full;
            fighter.Data[EFightProp.Atk] = 100;
        }
    }

    [Fact]
    public void Shields_are_charged_after_the_hit_the_shortest_first()
    {
        Shield(601, 8);
        var first = Shield(602, 3);
        // The pool of 200 absorbs all 150. Shield 602 has the shorter time, so it is charged 100
        // and ends; the other 50 stay in the pool as uncharged.
        Hurt(150);
        Assert.Equal((0, false, (100, 50, 50)), (Missing, first.IsLive, Pool));
        // The waiting 50 and these 10 are now charged to shield 601, which has 40 left. The next
        // hit of 100 therefore costs 60 hit points.
        Hurt(10);
        Assert.Equal((0, (100, 60, 0)), (Missing, Pool));
        Hurt(100);
        Assert.Equal((60, (0, 0, 0)), (Missing, Pool));
    }

    /// <summary>The size is rounded to four places first; its limit is not.</summary>
    [Theory]
    [InlineData(0.0000499997, 9, 1)]
    [InlineData(9, 0.0049997, 0)]
    public void A_limited_shield_has_whole_points(double share, double limit, long points)
    {
        // The size is 10000 * 0.0000499997 = 0.499997, which becomes 0.5 at four places and then 1
        // point. In the second case the limit is 0.0049997 * 100 attack = 0.49997. Rounding that
        // to four places first would also give 0.5 and so 1 point, but 0 is expected.
        Hero.Data[EFightProp.MaxHp] = 10000;
        Hero.Give(Buffs.Of(601, ESkillEffectType.EffGuardAHP, [share, limit]), Hero);
        Assert.Equal(points, Pool.Total);
    }

    [Fact]
    public void An_ended_shield_remembers_what_was_left()
    {
        var shield = (BaseGuardEffect)Shield(601, 3).Effect!;
        Hurt(30);
        var left = 0L;
        // The remainder is read inside the end event, and it must still be 100 - 30 = 70 there
        // although the shield is leaving the pool.
        Hero.AddEvent(ESceneObjectEvent.EffectEnd, _ => left = shield.GetRemainGuard());
        Hero.Effect.ClearEffect(shield.Sid);
        Assert.Equal((70, (0, 0, 0)), (left, Pool));
    }

    [Theory]
    [InlineData(150, 2, "after the hit")]
    [InlineData(60, 1, "in a still frame")]
    [InlineData(60, 1, "in the middle of the hit")]
    [InlineData(150, 1, "stack by stack in a still frame")]
    public void A_shield_that_ends_leaves_nothing_for_the_next_to_bear(double hit, int shields, string end)
    {
        // The text in end selects the steps below by its beginning and ending, so rewording a case
        // changes what it runs. The stack case matches two of them: it adds a second stack to
        // shield 601 and also hits in a still frame.
        for (var i = 0; i < shields; i++) Shield(601 + i, 3 + i);
        if (end.StartsWith("stack")) Shield(601, 3, EffectAdd.Overlays);
        if (end == "in the middle of the hit") Hero.AddEvent(ESceneObjectViewEvent.Block, _ => Hero.Effect.ClearAll(false));
        if (end.EndsWith("still frame")) arena.Scene.Battle.StillFrameStart(arena.Foe, 1, true);
        Hurt(hit);
        // Takes away one of the two stacks while the 150 points of the hit still wait to be
        // charged, then ClearAll removes the other.
        if (end.StartsWith("stack")) Hero.Effect.RemoveEffect(601, 1);
        Hero.Effect.ClearAll(false);
        Assert.Equal((0, 0, 0), Pool);

        arena.Scene.Battle.StillFrameEnd();
        // A new shield of 100 must bear exactly 100. Any debt left over from the ended shields
        // would use it up early and cost hit points.
        Shield(603, 3);
        Hurt(100);
        Assert.Equal((0, (0, 0, 0)), (Missing, Pool));
    }

    /// <summary>An object of the pool knows nothing of the shield that it was before.</summary>
    [Fact]
    public void A_shield_that_never_formed_takes_nothing_from_others()
    {
        Hero.Effect.ClearEffect(Shield(601, 3).Effect!.Sid);
        // Given without an author, so it adds nothing to the pool. If the reused object still held
        // the 100 of shield 601, ending it would take them from shield 603.
        Hero.Give(Guard(602, 3));
        Shield(603, 3);
        Hero.Effect.ClearAloneEffect(602, false, null);
        Assert.Equal((100, 0, 0), Pool);
    }

    [Fact]
    public void A_weakened_shield_takes_nothing_from_others()
    {
        Shield(601, 3);
        // A reduction by more than the whole would make shield 602 negative, and the -1 below does
        // the same for 603. Neither may lower the 100 of the first.
        Hero.Data[EFightProp.EffAddGuardPercent] = -20000;
        Hero.Give(Buffs.Of(602, ESkillEffectType.EffGuard, [1]), Hero);
        Hero.Data[EFightProp.EffAddGuardPercent] = 0;
        Hero.Give(Buffs.Of(603, ESkillEffectType.EffGuard, [-1]), Hero);
        Assert.Equal(100, Pool.Total);
    }

    /// <summary>The hero needs 500 points of healing. Heals of its own, shared ones and those that are stolen twice over bring none.</summary>
    [Fact]
    public void Weakened_heals_take_nothing_away()
    {
        Hero.Data[EFightProp.Hp] = 100;
        // Half of the maximum of 1000 must be healed before this effect ends, and the hero starts
        // at 100 so that there is room for it.
        var need = new EffectRef(Hero.Give(Lasting(601, ESkillEffectType.EffNeedHeal, (double)ENeedHealCalculateType.DefenderMapHp, 0.5, (double)ENeedHealResultType.Ignore), arena.Foe));
        foreach (var fighter in arena.Attackers) fighter.Give(Lasting(602, ESkillEffectType.EffShareHeal, 1), Hero);

        Hero.Data[EFightProp.EffHpPercent] = -20000;
        Hero.Give(Buffs.Of(603, ESkillEffectType.EffHpRecover, [1]), Hero);
        arena.Attackers[1].Give(Buffs.Of(603, ESkillEffectType.EffHpRecover, [1]), Hero);
        Hero.Data[EFightProp.EffHpPercent] = 0;
        Hero.Give(Buffs.Of(603, ESkillEffectType.EffHpRecover, [-1]), Hero);
        // Stealing 2 * 100 from a heal of 100 would leave -100, which must count as nothing and
        // not raise the need.
        var thief = Hero.Give(Lasting(604, ESkillEffectType.EffStealHeal, 2), arena.Foe)!;
        Heal(100);
        Assert.True(need.IsLive);

        Hero.Effect.ClearEffect(thief.Sid);
        // Exactly the amount needed: if an earlier heal had counted as negative, 500 would not be
        // enough and the effect would live on.
        Heal(500);
        Assert.False(need.IsLive);
    }

    [Fact]
    public void A_heal_beyond_the_maximum_is_announced()
    {
        Hero.Data[EFightProp.Hp] = Full - 30;
        var heard = new Heard().On(Hero, ESceneObjectEvent.Heal, ESceneObjectEvent.OverHealIn, ESceneObjectEvent.OverHeal);
        Heal(100);
        Assert.Equal((0, "Heal(100) OverHealIn(70) OverHeal(70)"), (Missing, heard.Text));

        // The value is in ten-thousandths, so 2000 closes off a fifth of the maximum. The heal
        // from 500 by 400 stops at 800, which leaves 200 missing.
        Hero.Data[EFightProp.BanHpPercent] = 2000;
        Hero.Data[EFightProp.Hp] = 500;
        Heal(400);
        Assert.Equal(200, Missing);
    }

    [Theory]
    [InlineData(ESkillEffectType.EffStealHeal, 0.3, 70, 0, 0)]
    [InlineData(ESkillEffectType.EffShareHeal, 0.5, 100, 50, 50)]
    [InlineData(ESkillEffectType.EffAverageHeal, 0, 33, 33, 33)]
    public void Others_have_a_part_in_a_heal(ESkillEffectType kind, double value, long own, long second, long third)
    {
        foreach (var fighter in arena.Attackers)
        {
            fighter.Data[EFightProp.Hp] = 500;
            fighter.Give(Lasting(601, kind, value), kind == ESkillEffectType.EffStealHeal ? arena.Foe : Hero);
        }
        // Stealing takes 30 from the hero's 100. Sharing leaves the hero its 100 and gives each
        // ally 50 extra. Averaging divides the 100 by three and drops the odd point.
        Heal(100);
        Assert.Equal([own, second, third], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp] - 500));
    }

    [Fact]
    public void Everybody_gets_at_least_one_point_of_an_averaged_heal()
    {
        foreach (var fighter in arena.Attackers)
        {
            fighter.Data[EFightProp.Hp] = 500;
            fighter.Give(Lasting(601, ESkillEffectType.EffAverageHeal, 0), Hero);
        }
        // 1 / 3 would be cut to 0, so each share is raised to 1 and three points come out of one.
        Heal(1);
        Assert.Equal([501, 501, 501], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp]));
    }

    [Fact]
    public void Balanced_fighters_have_the_same_part_of_their_hit_points()
    {
        arena.Attackers[1].Data[EFightProp.Hp] = 500;
        Hero.Give(Lasting(601, ESkillEffectType.EffBalanceHp), Hero);
        arena.Attackers[1].Give(Lasting(601, ESkillEffectType.EffBalanceHp), Hero);
        // Balancing happens in the update. The two bearers hold 1500 of 2000, so each goes to 75
        // percent; the third has no effect and keeps 1000.
        arena.Run(1);
        Assert.Equal([750, 750, 1000], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp]));
    }

    /// <summary>A killed fighter stays below zero until it falls in its next update.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void Who_is_killed_takes_no_hit_points_from_others(int hits)
    {
        foreach (var fighter in arena.Attackers) fighter.Give(Lasting(601, ESkillEffectType.EffBalanceHp), Hero);
        var victim = arena.Attackers[2];
        // With five times the full amount the victim stands at -4000. Counted into the balance,
        // that would drag the other two down with it.
        victim.Give(new PlainHitCfg(hits * Full, new { OverlapNum = 1L, IsTrueDamage = true }), arena.Foe);
        Hero.Give(Buffs.Of(602, ESkillEffectType.EffChangeState, [1, 0, 0, 0, 0, 0]), victim);
        arena.Run(3);
        Assert.Equal([Full, Full, 0], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp]));
    }

    /// <summary>It grows for a second and breaks only after that.</summary>
    [Fact]
    public void Heals_beyond_the_maximum_become_a_shield()
    {
        Hero.Give(Lasting(601, ESkillEffectType.EffOverHealTurnGuard, 0.5, 1), Hero);
        // Half of the 101 surplus points is 50.5, rounded up to 51.
        Heal(101);
        Assert.Equal((51, 0, 0), Pool);
        // The shield is used up but must not break during its first second, so the next heal can
        // still add 0.5 * 20 = 10.
        Hurt(51);
        Assert.Equal((0, (51, 51, 0)), (Missing, Pool));
        Heal(20);
        Assert.Equal((61, 51, 0), Pool);

        // The growing time is over after this. Of the 20 points, 10 meet what is left of the
        // shield, which now ends, and 10 reach the hit points.
        arena.Run(40);
        Hurt(20);
        Assert.Equal((10, (0, 0, 0)), (Missing, Pool));
    }

    /// <summary>
    /// True damage, so the amount arrives as written before shields take their part.
    /// </summary>
    private void Hurt(double amount) => Hero.Give(new PlainHitCfg(amount, new { OverlapNum = 1L, IsTrueDamage = true }), arena.Foe);

    private void Heal(double amount) => Hero.Give(new PlainHealCfg(amount), Hero);

    private EffectRef Shield(long id, double seconds, EffectAdd cover = EffectAdd.Override) => new(Hero.Give(Guard(id, seconds, cover), Hero));

    /// <summary>
    /// Two overlaps are allowed, which the stack case needs when it gives the same id with
    /// Overlays.
    /// </summary>
    private static PlainGuardCfg Guard(long id, double seconds, EffectAdd cover = EffectAdd.Override) => new(Rows.Of<battle_effect_cfg>(id, new
    {
        OverlapNum = 2L, CoverType = cover, TimeType = EBufTimeType.OnDamage, LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[seconds],
    }));

    private static battle_effect_cfg Lasting(long id, ESkillEffectType kind, params double[] values) => Buffs.Row(id, new
    {
        EffectType = kind, OverlapNum = 1L, Params = values, TimeType = EBufTimeType.OnDamage,
        LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
    });

    /// <summary>Takes 100 points.</summary>
    private sealed class PlainGuard : BaseGuardEffect
    {
        public override long CaculateDmgDR() => 100;
    }

    private sealed class PlainGuardCfg(battle_effect_cfg row) : EffectCfg<PlainGuard>(row);

    private sealed class PlainHeal : DirectHealEffect
    {
        public double Amount;

        protected override double HealPercent => Amount;

        /// <summary>
        /// The heal is percent times base, so a base of 1 makes HealPercent the number of points.
        /// </summary>
        protected override long HealBase => 1;
    }

    private sealed class PlainHealCfg(double amount) : EffectCfg<PlainHeal>(Rows.Of<battle_effect_cfg>(9002, new { OverlapNum = 1L }))
    {
        protected override void Fill(PlainHeal effect) => effect.Amount = amount;
    }
}
