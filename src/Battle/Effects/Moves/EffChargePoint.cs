using static BattleDef;

/// <summary>To a place that was recorded before.</summary>
public sealed class EffChargePoint() : ForcedMoveEffect(EMoveType.EffChargePoint)
{
    public long rid;
    public double MoveTime;
    public ERecordPointType RecordPointType;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter || !Seize(fighter))
            return;
        From = fighter.Trans.Pos;
        var owner = RecordPointType == ERecordPointType.Attacker ? Scene.GetSceneObject(AuthorUid) as Fighter : fighter;
        if (owner?.Data.SkillRecordPosint.TryGetValue(rid, out var point) != true)
        {
            Log.Error($"[EffChargePoint] Have no id {rid}");
            return;
        }
        Target = Bounded(From, point, point - From);
        Go(MoveTime);
    }
}
