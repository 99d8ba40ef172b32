public sealed class EffMaxDamage : BaseEffect
{
    public int ParamType;
    public double Percent;
}
