public sealed class EffStealHeal : BaseHpRecoverEffect
{
    public double StealPercent;
    public int StealType;
}
