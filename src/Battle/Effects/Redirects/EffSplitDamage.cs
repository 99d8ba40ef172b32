public sealed class EffSplitDamage : BaseDamageTransEffect
{
    public double Percent;
}
