using static BattleDef;

public sealed class EffRecordPoint : BaseEffect
{
    public long rid;
    public ERecordPointType RecordPointType;
    public ERecordPointTargetType RecordPointTargetType;
}
