public sealed class EffStealSp : BaseEffect
{
    public int ParamType;
    public long StealValue;
    public double StealPercent;
}
