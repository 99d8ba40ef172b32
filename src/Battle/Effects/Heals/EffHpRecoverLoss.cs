public sealed class EffHpRecoverLoss : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
