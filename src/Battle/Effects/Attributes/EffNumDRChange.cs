public sealed class EffNumDRChange : BaseEffect
{
    public int SourceTarget;
    public int SourceType;
    public double Percent;

    public long GetValue() => 0;
}
