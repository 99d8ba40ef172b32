/*
 * Deals damage as a share of the author's maximum of hit points, handing HpDamageEffect the share,
 * the limit and the amount to measure by.
 */
using static BattleDef;

public sealed class EffHpDamAUpCfg : DamageCfg<EffHpDamAUp>
{
    public readonly double DmgPercentAtk;
    public readonly double LimitPercent;

    public EffHpDamAUpCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgPercentAtk = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffHpDamAUp effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By the author's maximum.</summary>
public sealed class EffHpDamAUp : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    /// <summary>
    /// Reads the maximum alone, so wounds of the author don't change the amount measured.
    /// </summary>
    protected override long Hp => OfAuthor(EFightProp.MaxHp);
}
