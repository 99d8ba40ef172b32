/*
 * Checks damage, healing, shields and stored damage in a small arena of two attackers and one foe,
 * by giving effect rows to fighters and reading the values they end with. The constructor puts the
 * three at half health, so Lost and the differences in the tests are read against Full / 2. xUnit
 * builds a new instance for each case, so no case sees the fighters of another. Hurt and Heal
 * cause a hit or a heal of a known size, and Heal does so by overwriting the attack of the second
 * attacker.
 */
namespace Battle.Tests.Effects;

public sealed class HitAndHealKindTests
{
    private const long Full = 100000;

    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    public HitAndHealKindTests()
    {
        foreach (var fighter in (Fighter[])[Hero, arena.Attackers[1], Foe])
        {
            // Starting at half leaves 50000 points of room upwards, so that a heal shows in full.
            fighter.Data[EFightProp.MaxHp] = Full;
            fighter.Data[EFightProp.Hp] = Full / 2;
        }
    }

    /// <summary>
    /// Turns negative when the foe has gained more than it lost: a hit of 1000 that becomes a heal
    /// of 300 reads as -300.
    /// </summary>
    private long Lost => (Full / 2) - Foe.Data[EFightProp.Hp];

    [Theory]
    [InlineData(DamageFixedType.NoCrit, 600)]
    [InlineData(DamageFixedType.MustCrit, 900)]
    public void Attack_stands_against_defence(DamageFixedType rule, long expected)
    {
        Set(Hero, (EFightProp.Atk, 1000), (EFightProp.Bre, 300));
        Set(Foe, (EFightProp.Def, 700));
        // The same attack, Bre and defence serve both cases, so the rule alone makes the
        // difference: 900 is 1.5 times 600.
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffDamage, [2], new { IsFixedDamage = (DamageFixedType[])[rule] }), Hero);
        Assert.Equal(expected, Lost);
    }

    /// <summary>What a fighter suffers extra lands before the hit that caused it.</summary>
    [Fact]
    public void Extra_damage_comes_first()
    {
        // Hp is set before MaxHp, as assignment runs from right to left. Both come before the
        // listener is added, so this drop is not recorded.
        Foe.Data[EFightProp.MaxHp] = Foe.Data[EFightProp.Hp] = 1000;
        var left = new List<long>();
        Foe.AddEvent(ESceneObjectEvent.Prop, args =>
        {
            if (args[0] is EFightProp.Hp) left.Add(Foe.Data[EFightProp.Hp]);
        });
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffExtraDamage, [0.5, 2]), Hero);
        Hurt(Foe, 600);
        // Half of 600 is 300, taken first: 1000, 700, 100. The other order would leave 400 in the
        // middle.
        Assert.Equal([700, 100], left);
    }

    /// <summary>It burns by what its author was when it began, also when that one has left the world.</summary>
    [Fact]
    public void A_burn_outlives_its_author()
    {
        Set(Hero, (EFightProp.Atk, 1000), (EFightProp.Bre, 1000));
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffFire, [0.3], new { IntervalTime = 1.0, IsFixedDamage = (DamageFixedType[])[DamageFixedType.NoCrit, DamageFixedType.MustHit] }), Hero);
        // The first tick falls with the giving, before a frame has run. It serves as the measure,
        // so the test does not depend on the formula for the damage.
        var tick = Lost;
        Assert.True(tick > 0);
        Hero.Data[EFightProp.Atk] = 1;
        arena.Scene.RemoveSceneObject(Hero.Uid);
        // At 30 frames a second this is 1.33 s, enough for one more tick at an interval of 1.0 and
        // too short for a third.
        arena.Run(40);
        Assert.Equal(2 * tick, Lost);
    }

    [Fact]
    public void A_shield_grows_with_the_bonus_for_shields()
    {
        Set(Hero, (EFightProp.Atk, 1237), (EFightProp.EffAddGuardPercent, 1500));
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffGuard, [0.35]), Hero);
        // 1237 * 0.35 = 432.95, and 1500 stands for 15 percent: 432.95 * 1.15 = 497.89. Cutting
        // off the fraction would give 497.
        Assert.Equal(498, Hero.Data[EFightProp.EffGuardTotal]);
    }

    [Fact]
    public void Bonuses_on_giving_and_on_receiving_add_up()
    {
        Set(arena.Attackers[1], (EFightProp.Atk, 1234), (EFightProp.EffDoHpPercent, 1500));
        Hero.Data[EFightProp.EffHpPercent] = -300;
        var heal = (EffHpRecover)Hero.Give(Buffs.Of(501, ESkillEffectType.EffHpRecover, [0.8]), arena.Attackers[1])!;
        // Read after the giving, so that only the explicit call below is measured.
        var before = Hero.Data[EFightProp.Hp];
        heal.DoHpRecover(3);
        // 1234 * 0.8 = 987.2; the bonuses add up to 1500 - 300 = 1200, so 987.2 * 1.12 * 3 =
        // 3316.99. Multiplying 1.15 by 0.97 instead would give about 3304, and rounding before the
        // factor of 3 would give 3318.
        Assert.Equal(3317, Hero.Data[EFightProp.Hp] - before);
    }

    /// <summary>Who is healed by a hit of the hero on its foe, and by how much.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffHematophagia, true, 1234, 425, 0)]
    [InlineData(ESkillEffectType.EffHematophagiaOnDefender, false, 1234, 425, 0)]
    [InlineData(ESkillEffectType.EffHematophagiaFromAll, false, 1234, 425, 0)]
    [InlineData(ESkillEffectType.EffHematophagiaForAll, false, 1234, 425, 0)]
    [InlineData(ESkillEffectType.EffHematophagia, true, 0, 0, 0)]
    public void Some_live_on_hits(ESkillEffectType kind, bool isOnHero, long hit, long first, long second)
    {
        Hero.Data[EFightProp.EffDoHpPercent] = 1500;
        (isOnHero ? Hero : Foe).Give(Buffs.Of(501, kind, [0.3]), Hero);
        Hurt(Foe, hit);
        // 1234 * 0.3 * 1.15 = 425.73, of which 425 arrives. The hero is author of both the effect
        // and the hit, and its neighbour gains nothing.
        Assert.Equal([first, second], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp] - (Full / 2)));
    }

    [Theory]
    [InlineData(0.3, 0, 300, 0)]
    [InlineData(0.3, 1, 300, 700)]
    [InlineData(1.5, 1, 1500, 0)]
    public void Damage_becomes_a_heal(double share, int type, long heal, long damage)
    {
        Hero.Data[EFightProp.Atk] = 1000;
        Foe.Give(Buffs.Of(501, ESkillEffectType.EffDmgToHeal, [share, 10, type]), Hero);
        Hurt(Foe, 1000);
        // A share above 1 heals more than the hit, 1500 for 1000, but the damage left over stops
        // at zero instead of turning into a second heal.
        Assert.Equal(damage - heal, Lost);
    }

    /// <summary>Heals, each with what arrives of it. The first is swallowed whole; the last finds the need met.</summary>
    [Theory]
    [InlineData(1, "300 800 50", "0 100 50")]
    [InlineData(2, "300 300 400 50", "300 300 400 50")]
    public void A_need_for_healing_is_met_first(int type, string heals, string arriving)
    {
        // The need comes to 1000, one percent of the maximum. With type 1 it swallows 300, then
        // 700 of the 800, so 100 arrives. With type 2 the heals count towards it and still arrive
        // in full.
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffNeedHeal, [1, 0.01, type]), Foe);
        var arrived = new List<long>();
        foreach (var heal in heals.Split(' '))
        {
            var before = Hero.Data[EFightProp.Hp];
            Heal(Hero, long.Parse(heal));
            arrived.Add(Hero.Data[EFightProp.Hp] - before);
        }
        Assert.Equal(arriving, string.Join(' ', arrived));
        Assert.Null(Hero.Effect.GetSkillEffectType(ESkillEffectType.EffNeedHeal));
    }

    /// <summary>A heal of the author also heals the bearer, but nobody copies the copy.</summary>
    [Fact]
    public void Heals_are_copied_once()
    {
        var other = arena.Attackers[1];
        Hero.Give(Buffs.Of(501, ESkillEffectType.EffCopyHeal, [0.5, 2]), Hero);
        other.Give(Buffs.Of(501, ESkillEffectType.EffCopyHeal, [0.5, 2]), Hero);
        Heal(Hero, 100);
        // The hero gets its 100 and a copy of 50, its neighbour a copy of 50. If copies were
        // copied in turn, both sums would be higher.
        Assert.Equal([150, 50], arena.Attackers.Select(fighter => fighter.Data[EFightProp.Hp] - (Full / 2)));
    }

    /// <summary>The damage that its author has taken becomes a hit, a heal or a shield for the bearer.</summary>
    [Theory]
    [InlineData(ESkillEffectType.EffDmgTurnDmg, -100, 0)]
    [InlineData(ESkillEffectType.EffDmgTurnHeal, 100, 0)]
    [InlineData(ESkillEffectType.EffDmgTurnShield, 0, 100)]
    public void Stored_damage_is_spent(ESkillEffectType kind, long hp, long shield)
    {
        // Must be in place before the hit, and its id 500 is what BindParentSid names below.
        Hero.Give(Buffs.Of(500, ESkillEffectType.EffSaveDamage, [1, 2, 0, 0, 0, 0, 0, 0], new { CoverType = EffectAdd.Ignore }), Hero);
        Hurt(Hero, 400);
        var other = arena.Attackers[1];
        // A quarter of the stored 400 is 100.
        other.Give(Buffs.Of(501, kind, [0.25], new { BindParentSid = 500L, IsTrueDamage = true }), Hero);
        Assert.Equal((hp, shield), (other.Data[EFightProp.Hp] - (Full / 2), other.Data[EFightProp.EffGuardTotal]));
    }

    /// <summary>
    /// The author is the first attacker of the target's scene, also when the target is that
    /// attacker itself. As true damage the amount arrives without regard to defence.
    /// </summary>
    private static void Hurt(Fighter target, double amount) => target.Give(new PlainHitCfg(amount, new { OverlapNum = 1L, IsTrueDamage = true }), target.Scene.Battle.Attackers!.ArrayAll![0]);

    private void Heal(Fighter target, long amount)
    {
        // With a factor of 1 the heal equals the attack of the healer, so the wanted amount is
        // written there first. A test that needs another attack on this fighter must set it again
        // afterwards.
        arena.Attackers[1].Data[EFightProp.Atk] = amount;
        target.Give(Buffs.Of(599, ESkillEffectType.EffHpRecover, [1]), arena.Attackers[1]);
    }

    private static void Set(Fighter fighter, params (EFightProp Prop, long Value)[] values)
    {
        foreach (var (prop, value) in values) fighter.Data[prop] = value;
    }
}
