public sealed class EffStealMp : BaseEffect
{
    public int StealType;
    public int ParamType;
    public long StealValue;
    public double StealPercent;
}
