public sealed class EffGuardDam : BaseDamageEffect
{
    public double Percent;
    public double AtkPercent;
}
