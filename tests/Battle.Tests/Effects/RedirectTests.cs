/*
 * Tests effects that move the damage of a hit to other fighters, send it back or hold it until
 * later. A test hands out effects through Link or Row, lets Hit strike one defender and compares a
 * string of four losses, the attacker first and then the three defenders. xUnit builds the class
 * anew for each case, so the arena and its hit points start fresh. No test here lets arena time
 * run, so the ten-second effects end through an explicit clear and not by running out.
 */
namespace Battle.Tests.Effects;

/// <summary>Hits of 100 points on somebody whose damage goes elsewhere.</summary>
public sealed class RedirectTests
{
    private const long Full = 100000;

    private readonly Arena arena = new(1, 3);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    public RedirectTests()
    {
        // The largest hit here is 3000, so nobody dies, and 0.02 of this maximum is the round 2000
        // that the reflex test needs.
        foreach (var fighter in (Fighter[])[Hero, .. arena.Defenders]) fighter.Data[EFightProp.MaxHp] = fighter.Data[EFightProp.Hp] = Full;
    }

    [Fact]
    public void A_group_shares_evenly_and_loses_the_rest()
    {
        // 100 / 3 is cut to 33 for each of the three, and the odd point is charged to nobody.
        Link(ESkillEffectType.EffShareDamage, 0);
        Assert.Equal("0 33 33 33", Hit());
    }

    [Fact]
    public void Only_the_author_shares_with_type_1()
    {
        Link(ESkillEffectType.EffShareDamage, 1);
        Assert.Equal("0 33 33 33", Hit());
        // Foe gave all three effects, so a hit on the second defender is not divided.
        Assert.Equal("0 0 100 0", Hit(1));
    }

    [Fact]
    public void A_passing_effect_hurts_the_others_too()
    {
        // The fighter that is hit keeps its full 100; each of the others loses 0.5 * 100 on top.
        Link(ESkillEffectType.EffPassDamage, 0.5);
        Assert.Equal("0 100 50 50", Hit());
    }

    [Fact]
    public void Parts_are_taken_from_the_whole_hit()
    {
        Foe.Give(Row(601, ESkillEffectType.EffPartDamage, 0.3), arena.Defenders[1]);
        Foe.Give(Row(602, ESkillEffectType.EffPartDamage, 0.5), arena.Defenders[2]);
        // Both parts are measured on 100: 30 and 50, which leaves 20 for Foe. Taken in turn, the
        // second part would be 0.5 * 70 = 35.
        Assert.Equal("0 20 30 50", Hit());
    }

    [Theory]
    [InlineData(1, "20 50 0 0")] // hurts by the cap, spares by all
    [InlineData(2, "20 100 0 0")]
    public void Thorns_hurt_up_to_their_cap(double type, string expected)
    {
        // The cap is 1 * attack = 20, below the 0.5 * 100 = 50 that thorns would otherwise deal.
        // Type 1 also spares the bearer the uncapped 50; type 2 spares it nothing.
        Foe.Data[EFightProp.Atk] = 20;
        Foe.Give(Row(601, ESkillEffectType.EffThorns, 0.5, type, 0, 1), Foe);
        Assert.Equal(expected, Hit());
    }

    [Fact]
    public void Who_carries_the_defenders_effect_takes_over_its_damage()
    {
        // The attacker bears an effect that Foe gave, so it takes 0.4 * 100 of its own hit.
        Hero.Give(Row(601, ESkillEffectType.EffPassDamageTo, 0.4, 1), Foe);
        Assert.Equal("40 60 0 0", Hit());
    }

    /// <summary>Thorns end the hit's own effect; an effect of nobody is still no effect of the defender.</summary>
    [Fact]
    public void A_hit_that_loses_its_effect_knows_its_defender()
    {
        // Given without an author. If it passed for an effect of Foe, this defender would bear 40
        // of the hit.
        arena.Defenders[1].Give(Row(601, ESkillEffectType.EffPassDamageTo, 0.4, 1));
        Foe.Give(Row(602, ESkillEffectType.EffThorns, 0.5, 2, 0, 1), Foe);
        // Thorns lower the attacker's hit points while the hit is still being worked out, so this
        // handler ends effect 9001 in the middle of it.
        Hero.AddEvent(ESceneObjectViewEvent.Prop, args =>
        {
            if (args[0] is EFightProp.Hp) Foe.Effect.ClearAloneEffect(9001, false, null);
        });
        Assert.Equal("50 100 0 0", Hit());
    }

    [Fact]
    public void Who_is_split_takes_a_part_of_all_that_the_author_deals()
    {
        arena.Defenders[1].Give(Row(601, ESkillEffectType.EffSplitDamage, 0.2), Hero);
        Assert.Equal("0 100 20 0", Hit());
    }

    [Fact]
    public void True_damage_stays_where_it_hits()
    {
        // The same links as in the even share, so only IsTrueDamage keeps the 100 in one place.
        Link(ESkillEffectType.EffShareDamage, 0);
        Assert.Equal("0 100 0 0", Hit(0, new PlainHitCfg(100, new { OverlapNum = 1L, IsTrueDamage = true })));
    }

    /// <summary>The dealer's shield takes what it can; nobody's skills fire.</summary>
    [Fact]
    public void A_reflex_gives_its_hit_back_when_it_ends()
    {
        // The total is written directly, with no shield effect behind it. The caught 3000 is
        // capped at 0.02 * 100000 = 2000, the guard takes 500 and 1500 reach the hit points.
        Hero.Data[EFightProp.EffGuardTotal] = 500;
        Foe.Data[EFightProp.LastAttacker] = Hero.Uid;
        Foe.Give(Row(601, ESkillEffectType.EffReflex, 1, 1, 0.02), Foe);
        Assert.Equal("0 0 0 0", Hit(0, new PlainHitCfg(3000, new { OverlapNum = 1L })));
        Assert.Equal("0 100 0 0", Hit()); // it holds one already

        // Created after both hits, so it records only what the returned blow sets off.
        var story = new Story(Hero);
        Foe.Effect.ClearSkillEffectType(ESkillEffectType.EffReflex, false, null);
        Assert.Equal(1500, Full - Hero.Data[EFightProp.Hp]);
        Assert.Equal("HpChange HpChangeDown MpChange", story.Take());
    }

    /// <summary>The place that was freed last is filled first, and the map is walked in that order.</summary>
    [Fact]
    public void A_newer_reflex_can_stand_before_an_older_one()
    {
        // This effect only occupies a place: clearing it lets the newer reflex move in ahead of
        // the older one.
        Foe.Give(Row(601, ESkillEffectType.EffSign), Foe);
        var older = Foe.Give<EffReflex>(Row(602, ESkillEffectType.EffReflex, 1, 1, 1), Foe);
        Foe.Effect.ClearAloneEffect(601, false, null);
        var newer = Foe.Give<EffReflex>(Row(603, ESkillEffectType.EffReflex, 1, 1, 1), Foe);
        Hit();
        Assert.Equal((0, 100), (older.Damage, newer.Damage));
    }

    [Fact]
    public void A_broken_reflex_gives_nothing_back()
    {
        Foe.Data[EFightProp.LastAttacker] = Hero.Uid;
        Foe.Give(Row(601, ESkillEffectType.EffReflex, 1, 1, 1), Foe);
        Hit();
        // The break has to come before the clear, because a plain end would return the 100 points.
        Foe.DispatchEvent(ESceneObjectEvent.EffBreak);
        Foe.Effect.ClearSkillEffectType(ESkillEffectType.EffReflex, false, null);
        Assert.Equal(Full, Hero.Data[EFightProp.Hp]);
    }

    /// <summary>The second one is made from the object of the first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_used_reflex_catches_like_a_new_one(double delay)
    {
        Foe.Data[EFightProp.LastAttacker] = Hero.Uid;
        // The first round leaves an object that has already caught its hit. If that state survived
        // reuse, the second hit would go through. No time runs in between, so a delay of 1 is not
        // over when the hit lands.
        for (var i = 0; i < 2; i++)
        {
            Foe.Give(Buffs.Of(601, ESkillEffectType.EffReflex, [1, 1, 1], new { EffectDelayTime = delay }), Foe);
            Hit();
            Assert.Equal(Full, Foe.Data[EFightProp.Hp]);
            Foe.Effect.ClearAll(false);
        }
    }

    /// <summary>An effect that ends during its begin delay lowers no counter of another one.</summary>
    [Fact]
    public void A_delayed_effect_that_never_began_takes_nothing_with_it()
    {
        Foe.Give(Row(601, ESkillEffectType.EffPassDamage, 0.5), Foe);
        arena.Defenders[1].Give(Row(601, ESkillEffectType.EffPassDamage, 0.5), Foe);
        var delayed = Buffs.Row(602, new
        {
            EffectType = ESkillEffectType.EffPassDamage, OverlapNum = 1L, Params = (double[])[0.5], EffectDelayTime = 5.0,
            LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
        });
        Foe.Give(delayed, Foe);
        // Cleared while its delay of 5 still runs. If this end lowered the count raised by the
        // live effect 601, the second defender would lose 0 instead of 50.
        Foe.Effect.ClearAloneEffect(602, false, null);
        Assert.Equal("0 100 50 0", Hit());
    }

    /// <summary>Three defenders carry one effect of the first.</summary>
    private void Link(ESkillEffectType kind, double value)
    {
        // The value becomes the first parameter, so its meaning depends on the kind: a type for
        // EffShareDamage, a fraction for EffPassDamage.
        foreach (var fighter in arena.Defenders) fighter.Give(Row(601, kind, value), Foe);
    }

    /// <summary>What the attacker and the three defenders lose.</summary>
    private string Hit(int index = 0, PlainHitCfg? cfg = null)
    {
        // The order here fixes the order of the expected strings. Losses are measured from just
        // before this hit, so a test can strike several times.
        Fighter[] all = [Hero, .. arena.Defenders];
        var before = Array.ConvertAll(all, fighter => fighter.Data[EFightProp.Hp]);
        arena.Defenders[index].Give(cfg ?? new PlainHitCfg(100, new { OverlapNum = 1L }), Hero);
        return string.Join(' ', all.Select((fighter, i) => before[i] - fighter.Data[EFightProp.Hp]));
    }

    private static battle_effect_cfg Row(long id, ESkillEffectType kind, params double[] values) => Buffs.Row(id, new
    {
        EffectType = kind, OverlapNum = 1L, Params = values, LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
    });
}
