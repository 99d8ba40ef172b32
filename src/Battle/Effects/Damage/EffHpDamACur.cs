public sealed class EffHpDamACur : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double LimitPercent;
}
