using static BattleDef;

/// <summary>Remembers a place under a number, for a later charge.</summary>
public sealed class EffRecordPoint : BaseEffect
{
    public long rid;
    public ERecordPointType RecordPointType;
    public ERecordPointTargetType RecordPointTargetType;

    public override void OnBegin()
    {
        var owner = RecordPointType switch
        {
            ERecordPointType.Attacker => Scene.GetSceneObject(AuthorUid) as Fighter,
            ERecordPointType.Defender => Bearer,
            _ => null,
        };
        var place = RecordPointTargetType switch
        {
            ERecordPointTargetType.Defender => BindSceneObject,
            ERecordPointTargetType.Target => data?.FirstAim,
            _ => null,
        };
        if (owner is { IsDie: false } && place != null)
            owner.Data.SkillRecordPosint[rid] = place.Trans.Pos;
    }
}
