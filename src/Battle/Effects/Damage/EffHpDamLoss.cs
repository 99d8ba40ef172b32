using static BattleDef;

/// <summary>By what the victim has lost.</summary>
public sealed class EffHpDamLoss : HpDamageEffect
{
    public double DmgPercentDef;
    public double DmgPercentAtk;

    protected override double Share => DmgPercentDef;

    protected override double Limit => DmgPercentAtk;

    protected override long Hp => Math.Max(0, Victim[EFightProp.MaxHp] - Victim[EFightProp.Hp]);
}
