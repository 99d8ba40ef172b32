public sealed class EffHpDamUp : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double DmgPercentDef;
}
