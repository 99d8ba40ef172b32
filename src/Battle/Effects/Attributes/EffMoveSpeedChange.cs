public sealed class EffMoveSpeedChange : BaseEffect
{
    public long IncreasePercent;
}
