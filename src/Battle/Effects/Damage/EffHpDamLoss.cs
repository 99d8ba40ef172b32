public sealed class EffHpDamLoss : BaseDamageEffect
{
    public double DmgPercentAtk;
    public double DmgPercentDef;
}
