public sealed class EffBleed : BaseDamageEffect
{
    public double DmgPercent;
}
