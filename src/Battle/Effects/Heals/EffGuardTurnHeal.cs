public sealed class EffGuardTurnHeal : BaseHpRecoverEffect
{
    public double Percent;
}
