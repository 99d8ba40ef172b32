using static BattleDef;

/// <summary>By what the victim has.</summary>
public sealed class EffHpDamCur : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    protected override long Hp => Victim[EFightProp.Hp];
}
