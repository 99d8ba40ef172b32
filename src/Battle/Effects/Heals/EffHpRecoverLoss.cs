/*
 * Heals from the bearer's missing hit points, with Measure giving the base that LimitedHealEffect
 * keeps and caps.
 */
using static BattleDef;

public sealed class EffHpRecoverLossCfg : EffectCfg<EffHpRecoverLoss>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverLossCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverLoss effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the bearer has lost.</summary>
public sealed class EffHpRecoverLoss : LimitedHealEffect
{
    /// <summary>
    /// With a maximum of 800 and 200 left the base is 600; an unhurt bearer gives 0.
    /// </summary>
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.MaxHp] - bearer[EFightProp.Hp];
}
