public sealed class EffSaveExMp : BaseEffect
{
    public long LimitNum;
    public double Percent;
}
