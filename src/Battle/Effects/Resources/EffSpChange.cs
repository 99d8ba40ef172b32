public sealed class EffSpChange : BaseEffect
{
    public int ParamType;
    public long SpChangeValue;
    public double SpChangePercent;
}
