public sealed class EffRecordAttributeHeal : BaseHpRecoverEffect
{
    public int RecordIndex;
    public int RecordType;
    public double EffHpPercent;
    public double LimitPercentAtk;
}
