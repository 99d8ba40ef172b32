/*
 * Dashes the bearer in a set time to a point stored under an id, either in the author's records or
 * in its own.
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

/// <summary>To a place that was recorded before.</summary>
public sealed class EffChargePoint() : ForcedMoveEffect(EMoveType.EffChargePoint)
{
    public long rid;
    public double MoveTime;
    public ERecordPointType RecordPointType;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter)) return;
        From = fighter.Trans.Pos;
        // The author may be gone or no fighter, which gives null here.
        var owner = RecordPointType == ERecordPointType.Attacker ? Scene.GetSceneObject(AuthorUid) as Fighter : fighter;
        // Comparing with true catches both a missing owner and a missing id. Seize has succeeded
        // by then, but Go isn't reached, so the bearer doesn't dash.
        if (owner?.Data.SkillRecordPosint.TryGetValue(rid, out var point) != true)
        {
            Log.Error($"[EffChargePoint] Have no id {rid}");
            return;
        }
        Target = Bounded(From, point, point - From);
        Go(MoveTime);
    }
}
