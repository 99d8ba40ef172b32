using static BattleDef;

/// <summary>By what the author had.</summary>
public sealed class EffHpDamACur : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    protected override long Hp => OfAuthor(EFightProp.Hp);
}
