using static BattleDef;

public sealed class EffChargePoint : BaseEffect
{
    public long rid;
    public double MoveTime;
    public ERecordPointType RecordPointType;
}
