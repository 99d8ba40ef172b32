public sealed class EffHematophagiaToAll : BaseHpRecoverEffect
{
    public double UpValue;
}
