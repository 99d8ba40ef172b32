public sealed class EffCopyAttribute : BaseEffect
{
    public double CopyHpPercent;
    public double CopyAtkPercent;
    public double CopyDefPercent;
    public double CopyBrePercent;
}
