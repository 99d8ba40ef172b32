public sealed class EffHpRecoverAUp : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
