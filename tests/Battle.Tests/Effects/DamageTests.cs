/*
 * Checks how a hit gets from its points to the health it takes: the roll for miss and critical,
 * the multipliers, the level, and the defender's reductions, caps and immunities. Most tests give
 * the foe a plain hit by the hero and read the loss as 100000 minus the health left. Rates and
 * bonuses are whole numbers where 10000 stands for 100 %. Modifiers with a single use are held
 * through EffectRef, which shows afterwards whether the hit has used them up.
 */
namespace Battle.Tests.Effects;

public sealed class DamageTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    private BattleScene Scene => arena.Scene;

    /// <summary>
    /// Round and large, so that no hit here kills, and a cap given as a share of full health is
    /// easy to read: 0.001 is 100.
    /// </summary>
    public DamageTests()
    {
        Foe.Data[EFightProp.MaxHp] = Foe.Data[EFightProp.Hp] = 100000;
        Hero.Data[EFightProp.MaxHp] = Hero.Data[EFightProp.Hp] = 100000;
    }

    [Fact]
    public void One_draw_decides_between_miss_critical_and_plain_hit()
    {
        Scene.Random = new QVRandom(-1);
        Hero.Data[EFightProp.HitRate] = 7000;
        Hero.Data[EFightProp.CriRate] = 3000;
        var hit = Foe.Give<PlainHit>(Plain(1), Hero);
        // Seeded again with the same number because giving the hit may have drawn already. The
        // three rolls then start from the first number of the row.
        Scene.Random = new QVRandom(-1);
        Assert.Equal("hit miss critical", string.Join(' ', Roll(), Roll(), Roll()));

        // A dead target is missed without a draw, so the script can stay empty.
        using var none = new ScriptedRandom();
        Scene.Random = none;
        Foe.IsDie = true;
        Assert.Equal("miss", Roll());

        string Roll()
        {
            var isCri = false;
            return !hit.CaculateIsHit(Hero, Foe, true, false, ref isCri) ? "miss" : isCri ? "critical" : "hit";
        }
    }

    /// <summary>Bands: miss below 0.3, critical below 0.6, plain above.</summary>
    [Theory]
    [InlineData(0.1, DamageFixedType.None, "miss")]
    [InlineData(0.1, DamageFixedType.MustHit, "hit")]
    [InlineData(0.4, DamageFixedType.None, "critical")]
    [InlineData(0.4, DamageFixedType.NoCrit, "hit")]
    [InlineData(0.9, DamageFixedType.None, "hit")]
    [InlineData(0.9, DamageFixedType.MustCrit, "critical")]
    public void Rows_can_bend_the_roll(double drawn, DamageFixedType rule, string expected)
    {
        Hero.Data[EFightProp.HitRate] = 7000;
        Hero.Data[EFightProp.CriRate] = 3000;
        // MustHit turns the 0.1 of a miss into a plain hit, not a critical one. NoCrit takes 0.4
        // out of the critical band, and MustCrit lifts 0.9 into it.
        using var random = new ScriptedRandom(ScriptedRandom.Fraction(drawn));
        Scene.Random = random;
        var heard = new Heard().On(Foe, ESceneObjectViewEvent.Dodge);
        Foe.Give(new PlainHitCfg(100, new { IsFixedDamage = (DamageFixedType[])[rule], OverlapNum = 1L }), Hero);
        var lost = 100000 - Foe.Data[EFightProp.Hp];
        // A critical hit deals half as much again: 100 * 1.5 = 150.
        Assert.Equal(expected, lost switch { 0 => "miss", 150 => "critical", _ => "hit" });
        Assert.Equal(lost == 0 ? "Dodge" : "", heard.Text);
    }

    /// <summary>450 points of a fire skill, with bonuses and resistances on both sides.</summary>
    [Theory]
    [InlineData(false, 0, 587)]
    [InlineData(true, 0, 968)]
    [InlineData(false, 1000, 645)]
    [InlineData(true, 1000, 1064)]
    public void A_hit_is_multiplied_in_order(bool isCri, long finalIncrease, long expected)
    {
        // The bonuses less their resistances give 1.05 and 1.15, and the two change percentages
        // 1.2 * 0.9 = 1.08: 450 * 1.05 * 1.15 * 1.08 = 586.8, rounded to 587. A critical hit adds
        // the factor 1.5 + 0.2 - 0.05 = 1.65 and gives 968. The final increase of 10 % works on
        // the rounded number and drops the fraction: 645.7 becomes 645 and 1064.8 becomes 1064.
        Set(Hero, (EFightProp.DmgInc, 1000), (EFightProp.FireDmg, 2000), (EFightProp.EffDmgChangePercent, 2000), (EFightProp.CriDmg, 2000),
            (EFightProp.EffFinalDmgPercentAllSkill, finalIncrease), (EFightProp.CriRate, isCri ? 10000 : 0));
        Set(Foe, (EFightProp.PsyDR, 500), (EFightProp.FireDR, 500), (EFightProp.EffPsyDRChangePercent, 1000), (EFightProp.CriDmgR, 500));
        (Hero.Data.IsPlayerLv, Foe.Data.IsPlayerLv) = (true, true);
        Foe.Give(new PlainHitCfg(450, new { Element = EffectFive.FireDmg, OverlapNum = 1L }), Hero);
        Assert.Equal(expected, 100000 - Foe.Data[EFightProp.Hp]);
    }

    [Theory]
    [InlineData(0.4, 1)]
    [InlineData(10.4999, 10)]
    [InlineData(10.49995, 11)]
    public void The_last_amount_is_rounded_twice(double amount, long expected)
    {
        // First to four decimals, then to a whole number: 10.49995 becomes 10.5 and then 11, while
        // 10.4999 stays below the half and gives 10. 0.4 would round to 0, but a hit takes at
        // least 1.
        Foe.Give<PlainHit>(Plain(1), Hero).CaculateFinal(false, Hero, Foe, false, false, amount, false);
        Assert.Equal(expected, Foe.Data[EFightProp.LastFinalDefDamage]);
    }

    [Theory]
    [InlineData(60, 125)]
    [InlineData(49, 100)]
    public void A_monster_above_the_players_level_hits_harder(int level, long expected)
    {
        (Hero.Data.IsPlayerLv, Hero.Data.Lv) = (false, (ushort)level);
        (Foe.Data.IsPlayerLv, Foe.Data.Lv) = (true, 50);
        // Ten levels above the player add a quarter. One level below takes nothing off.
        Foe.Give(Plain(100), Hero);
        Assert.Equal(expected, 100000 - Foe.Data[EFightProp.Hp]);
    }

    [Fact]
    public void True_damage_passes_unchanged()
    {
        // Each of the three would change a normal hit: more damage, a sure critical, a sure miss.
        // True damage heeds none of them.
        Set(Hero, (EFightProp.DmgInc, 5000), (EFightProp.CriRate, 10000), (EFightProp.HitRate, 0));
        Foe.Give(new PlainHitCfg(100, new { IsTrueDamage = true, OverlapNum = 1L }), Hero);
        Assert.Equal(100, 100000 - Foe.Data[EFightProp.Hp]);
    }

    [Theory]
    [InlineData(60, 0, "0 0", "Immune")] // 30, then 30 of the 50
    [InlineData(100, 20, "0 0", "")]
    [InlineData(25, 0, "0 1", "Immune")] // the second isn't needed
    public void Flat_reductions_come_off_one_after_the_other(long damage, long expected, string usesLeft, string seen)
    {
        var reductions = new[] { Reduction(601, 30), Reduction(602, 50) };
        var heard = new Heard().On(Foe, ESceneObjectViewEvent.Immune);
        Foe.Give(Plain(damage), Hero);
        // Immune is shown when the reductions leave nothing, not when they merely weaken the hit,
        // as with 100 - 30 - 50 = 20.
        Assert.Equal((expected, seen), (100000 - Foe.Data[EFightProp.Hp], heard.Text));
        Assert.Equal(usesLeft, string.Join(' ', reductions.Select(reduction => reduction.IsLive ? 1 : 0)));

        EffectRef Reduction(long id, long value)
        {
            var reduction = (EffNumDRChange)Foe.Give(Limited(id, ESkillEffectType.EffNumDRChange, 3, 5, 0), Hero)!;
            // Written by hand after the effect has begun, so the sums don't depend on what the row
            // would work out.
            reduction.Value = value;
            return new EffectRef(reduction);
        }
    }

    [Theory]
    [InlineData(250, "0 1")]
    [InlineData(350, "0 0")]
    public void The_lowest_cap_counts_and_all_exceeded_ones_are_used(long damage, string usesLeft)
    {
        // The caps are 100 and 300. A hit of 250 exceeds just the first, one of 350 both, yet the
        // loss is 100 each time. ToArray is needed: without it the caps would be given again
        // whenever the sequence is read.
        var caps = new[] { 0.001, 0.003 }.Select((part, i) => new EffectRef(Foe.Give(Limited(601 + i, ESkillEffectType.EffMaxDamage, 1, part), Hero))).ToArray();
        Foe.Give(Plain(damage), Hero);
        Assert.Equal(100, 100000 - Foe.Data[EFightProp.Hp]);
        Assert.Equal(usesLeft, string.Join(' ', caps.Select(cap => cap.IsLive ? 1 : 0)));
    }

    [Fact]
    public void Immunity_swallows_a_hit_before_anybody_hears_of_it()
    {
        var longer = new EffectRef(Foe.Give(Limited(601, ESkillEffectType.EffDamageImmune, 5), Hero));
        var shorter = new EffectRef(Foe.Give(Limited(602, ESkillEffectType.EffDamageImmune, 2), Hero));
        // Both come with 2 s, so the first is stretched to 5. The hit must use up the one that
        // runs out sooner, although it was given later, and leave the other for the next hit.
        longer.Effect!.SetLastParameter(5, EffectLastType.TimeOver);
        var heard = new Heard().On(Foe, ESceneObjectViewEvent.Immune).On(Scene.Battle, EStatisticsEvent.DmgOut);
        Foe.Give(Plain(100), Hero);
        // DmgOut is missing: a swallowed hit doesn't reach the statistics either.
        Assert.Equal("Immune", heard.Text);
        Assert.Equal((true, false, 100000), (longer.IsLive, shorter.IsLive, Foe.Data[EFightProp.Hp]));
    }

    /// <summary>An attacker may have changed the element of the last use.</summary>
    [Fact]
    public void The_pool_hands_out_hits_without_an_element()
    {
        var hit = Scene.Pool.Create<PlainHit>();
        hit.Element = hit.BeginElement = EffectFive.FireDmg;
        Scene.Pool.Release(hit);
        // The check of the elements means something only if the pool returns the object that was
        // changed.
        Assert.Same(hit, Scene.Pool.Create<PlainHit>());
        Assert.Equal((EffectFive.Ignore, EffectFive.Ignore), (hit.Element, hit.BeginElement));
    }

    /// <summary>What is left of a damage over time lands as one hit with one roll.</summary>
    [Fact]
    public void An_ignited_burn_deals_all_its_remaining_hits_at_once()
    {
        var burn = Foe.Give<PlainHit>(new PlainHitCfg(100, new
        {
            OverlapNum = 1L, PsyOrMag = (DamageType[])[DamageType.Dot], IntervalTime = 1.0,
            LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[10, 3],
        }), Hero);
        var hits = new List<long>();
        Scene.Battle.AddEvent(EStatisticsEvent.DmgOut, args => hits.Add((long)args[0]));
        // The burn isn't a bleeding, so the call refuses and deals nothing; otherwise the list
        // below would hold a second hit.
        Assert.False(burn.DoIgnite(IgniteDotType.Bleed));
        Assert.True(burn.DoIgnite(IgniteDotType.All));
        // Three uses are left at 100 each. The use count is the limit here, not the ten seconds.
        Assert.Equal([300], hits);
    }

    [Fact]
    public void The_skills_that_wait_for_a_hit_fire_in_order()
    {
        var skill = new SkillData(10, 1, 0, ETeamType.Attacker) { SkillPos = ESkillType.PuTong };
        var (dealt, taken) = (new Story(Hero), new Story(Foe));
        Foe.Give(new PlainHitCfg(100, new { Element = EffectFive.FireDmg, OverlapNum = 1L }), Hero, skill);
        // A general trigger comes before the one for the slot of the skill, here PuTong. The
        // element fires between the two for damage.
        Assert.Equal("BeforeHit BeforeHitOfSkillPuTong Hit HitOfSkillPuTong NotCri NotCriOfSkillPuTong DoDamage DoFireDamage DoDamageOfSkillPuTong", dealt.Take());
        // Cut off at the first effect that begins on the foe, as just the triggers of the hit
        // itself matter here.
        Assert.Equal("DefenseBeforeHit Damage UnCriDamage FireDamage HpChange HpChangeDown MpChange", taken.Take().Split(" +")[0]);
    }

    private static PlainHitCfg Plain(double amount) => new(amount, new { OverlapNum = 1L });

    /// <summary>A modifier of ten seconds and one use.</summary>
    private static battle_effect_cfg Limited(long id, ESkillEffectType kind, params double[] values) => Buffs.Row(id, new
    {
        EffectType = kind, OverlapNum = 1L, Params = values,
        LastType = (EffectLastType[])[EffectLastType.TimeOver, EffectLastType.CountOver], LastParameter = (double[])[2, 1],
    });

    private static void Set(Fighter fighter, params (EFightProp Prop, long Value)[] values)
    {
        foreach (var (prop, value) in values) fighter.Data[prop] = value;
    }
}
