public sealed class EffAllSpeedDecrease : BaseEffect
{
    public long DecreaseValue;
}
