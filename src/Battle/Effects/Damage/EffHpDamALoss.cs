using static BattleDef;

/// <summary>By what the author had lost.</summary>
public sealed class EffHpDamALoss : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    protected override long Hp => Math.Max(0, OfAuthor(EFightProp.MaxHp) - OfAuthor(EFightProp.Hp));
}
