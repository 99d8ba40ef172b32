public sealed class EffGuardDamDef : BaseDamageEffect
{
    public double DelayDmgTime;
    public double DefPercent;
    public double AtkPercent;
}
