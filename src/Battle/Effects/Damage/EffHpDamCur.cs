/*
 * Deals damage as a share of the victim's present hit points, handing HpDamageEffect the share,
 * the limit and the amount to measure by.
 */
using static BattleDef;

public sealed class EffHpDamCurCfg : DamageCfg<EffHpDamCur>
{
    public readonly double DmgPercentAtk;
    public readonly double DmgPercentDef;

    public EffHpDamCurCfg(battle_effect_cfg row) : base(row, 2)
    {
        // The row has the share first and the limit second, the reverse of the order of these
        // fields.
        DmgPercentAtk = Plain(1);
        DmgPercentDef = Plain(0);
    }

    protected override void Fill(EffHpDamCur effect)
    {
        base.Fill(effect);
        effect.DmgPercentAtk = DmgPercentAtk;
        effect.DmgPercentDef = DmgPercentDef;
    }
}

/// <summary>By what the victim has.</summary>
public sealed class EffHpDamCur : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    protected override long Hp => Victim[EFightProp.Hp];
}
