public sealed class EffHpRecover : BaseHpRecoverEffect
{
    public double EffHpPercent;
}
