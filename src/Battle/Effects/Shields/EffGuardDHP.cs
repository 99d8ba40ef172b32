public sealed class EffGuardDHP : BaseGuardEffect
{
    public double LimitPercent;
}
