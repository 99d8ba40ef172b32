public sealed class EffPoisoning : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double DmgPercentDef;
}
