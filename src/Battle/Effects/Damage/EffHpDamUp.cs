/*
 * Deals damage as a share of the victim's maximum of hit points, handing HpDamageEffect the share,
 * the limit and the amount to measure by.
 */
using static BattleDef;

public sealed class EffHpDamUpCfg : DamageCfg<EffHpDamUp>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamUpCfg(battle_effect_cfg row) : base(row, 2)
    {
        // The limit is the second value of the row, and the share below is the first.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamUp effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}

/// <summary>By the victim's maximum.</summary>
public sealed class EffHpDamUp : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    protected override long Hp => Victim[EFightProp.MaxHp];
}
