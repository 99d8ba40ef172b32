public sealed class EffShareHeal : BaseHpRecoverEffect
{
    public double SharePercent;
}
