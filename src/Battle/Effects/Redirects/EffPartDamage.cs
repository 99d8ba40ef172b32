public sealed class EffPartDamage : BaseDamageTransEffect
{
    public double DamagePercent;
}
