public sealed class EffHitMpRecoverChange : BaseEffect
{
    public long Percent;
}
