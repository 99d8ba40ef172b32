public sealed class EffCatchByBullet : BaseEffect
{
    public double MoveTime;
}
