public sealed class EffMpChange : BaseEffect
{
    public int ParamType;
    public long MpChangeValue;
    public double MpChangePercent;
}
