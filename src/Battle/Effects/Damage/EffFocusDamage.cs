public sealed class EffFocusDamage : BaseDamageTransEffect
{
    public double Percent;
    public double Rate;
}
