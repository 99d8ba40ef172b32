public sealed class EffHpDamAUp : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;
}
