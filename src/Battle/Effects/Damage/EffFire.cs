public sealed class EffFire : BaseDamageEffect
{
    public double DmgPercent;
}
