public sealed class EffRecordAttributeGuard : BaseGuardEffect
{
    public int RecordIndex;
    public int RecordType;
    public double LimitPercentAtk;
}
