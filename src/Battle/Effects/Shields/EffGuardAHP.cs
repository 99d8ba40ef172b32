public sealed class EffGuardAHP : BaseGuardEffect
{
    public double LimitPercent;
}
