public sealed class EffChargeMissle : BaseEffect
{
    public double MoveTime;
    public double MoveSpeed;
    public long MissleId;
}
