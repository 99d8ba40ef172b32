/*
 * Deals damage as a share of the hit points the victim lacks, handing HpDamageEffect the share,
 * the limit and the amount to measure by.
 */
using static BattleDef;

public sealed class EffHpDamLossCfg : DamageCfg<EffHpDamLoss>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamLossCfg(battle_effect_cfg row) : base(row, 2)
    {
        // The limit is the second value of the row.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamLoss effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}

/// <summary>By what the victim has lost.</summary>
public sealed class EffHpDamLoss : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    /// <summary>
    /// A maximum of 1000 with 400 left gives 600; hit points above the maximum count as 0.
    /// </summary>
    protected override long Hp => Math.Max(0, Victim[EFightProp.MaxHp] - Victim[EFightProp.Hp]);
}
