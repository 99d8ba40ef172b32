public sealed class EffBreDam : BaseDamageEffect
{
    public double DmgPercent;
}
