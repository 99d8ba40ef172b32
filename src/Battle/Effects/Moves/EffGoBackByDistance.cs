public sealed class EffGoBackByDistance : BaseEffect
{
    public int MoveType;
    public double MoveDistance;
    public double MoveTime;
}
