public sealed class EffBlowFly : BaseEffect
{
    public double FlyHeight;
    public double FlyTime;
}
