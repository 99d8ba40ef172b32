public sealed class EffGuardDHPLoss : BaseGuardEffect
{
    public double LimitPercent;
}
