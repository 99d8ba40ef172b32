public sealed class EffHpRecoverACur : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
