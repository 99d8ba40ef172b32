/*
 * Makes EffChargePoint effects from an id, a move time and a point type, all required. Disappear,
 * Hold and HoldEX on the target each refuse it before anything is taken from the pool.
 */
using static BattleDef;

public sealed class EffChargePointCfg : EffectCfg<EffChargePoint>
{
    public readonly long rid;
    public readonly double MoveTime;
    public readonly ERecordPointType RecordPointType;

    public EffChargePointCfg(battle_effect_cfg row) : base(row, 3, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)
    {
        rid = Long(0);
        MoveTime = Plain(1);
        RecordPointType = (ERecordPointType)Whole(2);
    }

    protected override void Fill(EffChargePoint effect)
    {
        effect.rid = rid;
        effect.MoveTime = MoveTime;
        effect.RecordPointType = RecordPointType;
    }
}
