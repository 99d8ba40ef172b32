namespace Battle.Tests.Effects;

/// <summary>Effects that live on another one: on what it has stored, on its rest, or on the numbers at its launch.</summary>
public sealed class SourceTests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    /// <summary>With a delay the source has ended, and its object is in use again, when the effect takes hold.</summary>
    [Theory]
    [InlineData("store", ESkillEffectType.EffDmgTurnDmg, -40)]
    [InlineData("store", ESkillEffectType.EffDmgTurnHeal, 40)]
    [InlineData("store", ESkillEffectType.EffDmgTurnShield, 40)]
    [InlineData("shield", ESkillEffectType.EffGuardTurnDmg, -60)]
    [InlineData("shield", ESkillEffectType.EffGuardTurnHeal, 60)]
    [InlineData("missile", ESkillEffectType.EffDamage, -100)]
    [InlineData("missile", ESkillEffectType.EffHpRecover, 100)]
    [InlineData("missile", ESkillEffectType.EffGuard, 100)]
    public void A_late_effect_is_worth_as_much_as_one_at_once(string source, ESkillEffectType kind, long expected)
    {
        foreach (var isBound in (bool[])[false, true])
        {
            if (isBound && source == "missile") continue;
            foreach (var delay in (double[])[0, 0.5]) Assert.Equal((isBound, delay, expected), (isBound, delay, Spend(source, kind, isBound, delay)));
        }
    }

    private long Spend(string source, ESkillEffectType kind, bool isBound, double delay)
    {
        Hero.Data[EFightProp.Atk] = 100;
        Foe.Data[EFightProp.MaxHp] = 10000;
        Foe.Data[EFightProp.Hp] = 5000;
        var held = Hold(source, 40);
        var child = Buffs.Of(510, kind, [1, 9], new { IsTrueDamage = true, EffectDelayTime = delay, BindParentSid = isBound ? 500L : 0L });
        Foe.Effect.CreateWithAddEffect(child, Hero.Uid, null, isBound ? null : held);
        Hero.Effect.ClearEffect(held.Sid);

        Hero.Data[EFightProp.Atk] = 300;
        Assert.Same(held, Hold(source, 70));
        arena.Run(30);
        var worth = Foe.Data[EFightProp.Hp] - 5000 + Foe.Data[EFightProp.EffGuardTotal];
        Hero.Effect.ClearAll(false);
        Foe.Effect.ClearAll(false);
        return worth;
    }

    /// <summary>A store that has seen a hit, a shield of 100 that has absorbed it, or a missile.</summary>
    private BaseEffect Hold(string source, double hit)
    {
        var held = source switch
        {
            "store" => Hero.Give(Buffs.Of(500, ESkillEffectType.EffSaveDamage, [1, 2, 0, 0, 0, 0, 0, 0], new { CoverType = EffectAdd.Ignore }), Hero),
            "shield" => Hero.Give(Buffs.Of(500, ESkillEffectType.EffGuardDHP, [0.1, 100], new { CoverType = EffectAdd.Ignore, TimeType = EBufTimeType.OnDamage }), Hero),
            _ => Hero.Effect.CreateWithAddEffect(Rows.Of<missle_cfg>(500, new { Duration = 9.0, PenetrationNum = 1L, Speed = 0.1, UseBornAttribute = true }),
                Hero.Uid, Foe.Uid, Foe.Trans.Pos, new SkillData(101, 1, 0, ETeamType.Attacker, arena.Scene), null),
        };
        Hero.Give(new PlainHitCfg(hit, new { OverlapNum = 1L, IsTrueDamage = true }), Hero);
        return held!;
    }
}
