public sealed class EffChargeEnemy : BaseEffect
{
    public double MoveDistance;
    public double MoveTime;
    public double MoveSpeed;
    public int TouchType;
}
