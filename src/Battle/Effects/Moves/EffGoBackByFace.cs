public sealed class EffGoBackByFace : BaseEffect
{
    public double MoveDistance;
    public double MoveTime;
}
