public sealed class EffHematophagia : BaseHpRecoverEffect
{
    public double UpValue;
}
