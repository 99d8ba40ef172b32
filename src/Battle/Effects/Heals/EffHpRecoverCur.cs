public sealed class EffHpRecoverCur : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
