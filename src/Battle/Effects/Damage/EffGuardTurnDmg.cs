public sealed class EffGuardTurnDmg : BaseDamageEffect
{
    public double Percent;
}
