public sealed class EffHitChange : BaseEffect
{
    public long HitRate;
}
