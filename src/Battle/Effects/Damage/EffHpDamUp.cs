using static BattleDef;

/// <summary>By the victim's maximum.</summary>
public sealed class EffHpDamUp : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    protected override long Hp => Victim[EFightProp.MaxHp];
}
