public sealed class EffDmgTurnHeal : BaseHpRecoverEffect
{
    public double Percent;
}
