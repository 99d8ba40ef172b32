public sealed class EffPublicSpeedDecrease : BaseEffect
{
    public long DecreaseValue;
}
