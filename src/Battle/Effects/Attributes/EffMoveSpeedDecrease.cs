public sealed class EffMoveSpeedDecrease : BaseEffect
{
    public long DecreaseValue;
}
