public sealed class EffCharge : BaseEffect
{
    public double MoveDistance;
    public double MoveTime;
    public double MoveAngle;
}
