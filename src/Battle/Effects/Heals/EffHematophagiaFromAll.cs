public sealed class EffHematophagiaFromAll : BaseHpRecoverEffect
{
    public double UpValue;
}
