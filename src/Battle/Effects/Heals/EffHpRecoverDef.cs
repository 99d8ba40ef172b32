public sealed class EffHpRecoverDef : BaseHpRecoverEffect
{
    public double EffHpPercent;
}
