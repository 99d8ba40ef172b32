public sealed class EffCatchFly : BaseEffect
{
    public double FlyHeight;
    public double UpTime;
    public double StableTime;
    public double DownTime;
}
