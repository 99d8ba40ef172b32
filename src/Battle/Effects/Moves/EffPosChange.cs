public sealed class EffPosChange : BaseEffect
{
    public double MoveDistance;
    public double MoveAngle;
}
