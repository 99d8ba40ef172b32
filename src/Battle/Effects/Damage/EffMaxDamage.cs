public sealed class EffMaxDamage : BaseEffect
{
    public int ParamType;
    public double Percent;

    public long GetMaxDamage() => long.MaxValue;
}
