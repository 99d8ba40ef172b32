using static BattleDef;

/// <summary>By the author's maximum.</summary>
public sealed class EffHpDamAUp : HpDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;

    protected override double Share => DmgPercentAtk;

    protected override double Limit => LimitPercent;

    protected override long Hp => OfAuthor(EFightProp.MaxHp);
}
