public sealed class EffRecordAttributeDmg : BaseDamageEffect
{
    public int RecordIndex;
    public int RecordType;
    public double Percent;
    public double LimitPercentAtk;
}
