public sealed class EffHpRecoverUp : BaseHpRecoverEffect
{
    public double EffHpPercent;
    public double LimitPercent;
}
