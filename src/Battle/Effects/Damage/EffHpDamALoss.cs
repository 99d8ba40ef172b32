public sealed class EffHpDamALoss : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;
}
