public sealed class EffAdsorbByTime : BaseEffect
{
    public double MoveTime;
}
