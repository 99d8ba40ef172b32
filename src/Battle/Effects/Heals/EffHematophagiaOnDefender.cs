public sealed class EffHematophagiaOnDefender : BaseHpRecoverEffect
{
    public double UpValue;
}
