public sealed class EffHpRecoverALoss : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
