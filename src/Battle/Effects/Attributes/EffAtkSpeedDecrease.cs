public sealed class EffAtkSpeedDecrease : BaseEffect
{
    public long DecreaseValue;
}
