public sealed class EffPassDamage : BaseDamageTransEffect
{
    public double PassPercent;
}
