public sealed class EffChaseTarget : BaseEffect
{
    public double SpeedPerSecond;
}
