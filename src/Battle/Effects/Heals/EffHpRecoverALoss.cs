/*
 * Heals from the author's missing hit points, with Measure giving the base that LimitedHealEffect
 * keeps and caps.
 */
using static BattleDef;

public sealed class EffHpRecoverALossCfg : EffectCfg<EffHpRecoverALoss>
{
    public readonly double EffHpPercent;
    public readonly double LimitPercent;

    public EffHpRecoverALossCfg(battle_effect_cfg row) : base(row, 2)
    {
        EffHpPercent = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpRecoverALoss effect)
    {
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the author has lost.</summary>
public sealed class EffHpRecoverALoss : LimitedHealEffect
{
    /// <summary>
    /// With a maximum of 1000 and 300 left the base is 700; at full hit points it is 0.
    /// </summary>
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.MaxHp] - author[EFightProp.Hp];
}
