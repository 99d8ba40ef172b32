public sealed class EffPublicSpeedChange : BaseEffect
{
    public long IncreasePercent;
}
