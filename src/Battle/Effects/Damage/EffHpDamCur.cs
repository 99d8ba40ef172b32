public sealed class EffHpDamCur : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double DmgPercentDef;
}
