public sealed class EffDefDam : BaseDamageEffect
{
    public double DmgPercent;
}
