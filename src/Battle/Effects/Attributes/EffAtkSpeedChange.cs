public sealed class EffAtkSpeedChange : BaseEffect
{
    public long IncreasePercent;
}
