/*
 * Deals damage as a share of the hit points the author lacks, handing HpDamageEffect the share,
 * the limit and the amount to measure by.
 */
using static BattleDef;

public sealed class EffHpDamALossCfg : DamageCfg<EffHpDamALoss>
{
    public readonly double DmgPercentAtk;
    public readonly double LimitPercent;

    public EffHpDamALossCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgPercentAtk = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpDamALoss effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the author had lost.</summary>
public sealed class EffHpDamALoss : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    /// <summary>
    /// A maximum of 1000 with 300 left gives 700. Hit points above the maximum count as no loss,
    /// not as a negative one.
    /// </summary>
    protected override long Hp => Math.Max(0, OfAuthor(EFightProp.MaxHp) - OfAuthor(EFightProp.Hp));
}
