public sealed class EffPosChangeBorn : BaseEffect
{
    public double MoveTime;
}
