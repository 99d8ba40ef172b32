public sealed class EffLockHp : BaseEffect
{
    public double LockHpPercent;
}
