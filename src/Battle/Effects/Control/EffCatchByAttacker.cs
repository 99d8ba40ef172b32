public sealed class EffCatchByAttacker : BaseEffect
{
    public double MoveTime;
}
