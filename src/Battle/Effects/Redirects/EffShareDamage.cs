public sealed class EffShareDamage : BaseDamageTransEffect
{
    public int ShareType;
}
