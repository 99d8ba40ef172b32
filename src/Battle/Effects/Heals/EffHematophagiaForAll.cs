public sealed class EffHematophagiaForAll : BaseHpRecoverEffect
{
    public double UpValue;
}
