/*
 * Loads a rid, a point type and a target type from parameters 0 to 2 and copies them onto an
 * EffRecordPoint. The rid is kept as a long, the other two as enums.
 */
using static BattleDef;

public sealed class EffRecordPointCfg : EffectCfg<EffRecordPoint>
{
    public readonly long rid;
    public readonly ERecordPointType RecordPointType;
    public readonly ERecordPointTargetType RecordPointTargetType;

    public EffRecordPointCfg(battle_effect_cfg row) : base(row, 2)
    {
        rid = Long(0);
        RecordPointType = (ERecordPointType)Whole(1);
        RecordPointTargetType = (ERecordPointTargetType)Whole(2);
    }

    protected override void Fill(EffRecordPoint effect)
    {
        effect.rid = rid;
        effect.RecordPointType = RecordPointType;
        effect.RecordPointTargetType = RecordPointTargetType;
    }
}
