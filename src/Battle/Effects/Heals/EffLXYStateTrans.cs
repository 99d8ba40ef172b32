public sealed class EffLXYStateTrans : BaseHpRecoverEffect
{
    public long AtkPercent;
    public long AtkSpeedPercent;
    public double UpValue;
}
