public sealed class EffAllSpeedChange : BaseEffect
{
    public long IncreasePercent;
}
