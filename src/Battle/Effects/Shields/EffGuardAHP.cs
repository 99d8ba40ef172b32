/*
 * Sizes a shield from the author's MaxHp, capped by the author's attack: without a bonus, 0.1 of
 * 50000 is 5000, but 1000 Atk with a LimitPercent of 2 allows 2000.
 */
using static BattleDef;

public sealed class EffGuardAHPCfg : EffectCfg<EffGuardAHP>
{
    public readonly double DmgDR;
    public readonly double LimitPercent;

    public EffGuardAHPCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgDR = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffGuardAHP effect)
    {
        effect.DmgDR = DmgDR;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By the author's maximum.</summary>
public sealed class EffGuardAHP : LimitedGuardEffect
{
    protected override long Hp => AttackProps![(int)EFightProp.MaxHp]; // taken before
}
