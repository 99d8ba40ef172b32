/*
 * Heals from the bearer's maximum hit points: the base depends on the bearer, the cap on the
 * attack in AttackProps, and both percentages come from the row by way of Fill.
 */
using static BattleDef;

public sealed class EffHpRecoverUpCfg : EffectCfg<EffHpRecoverUp>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverUpCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverUp effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By the bearer's maximum.</summary>
public sealed class EffHpRecoverUp : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.MaxHp];
}
