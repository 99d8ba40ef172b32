public sealed class EffAdsorbBySpeed : BaseEffect
{
    public double MoveSpeed;
}
