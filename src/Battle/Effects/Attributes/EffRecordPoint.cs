/*
 * Stores a position once, in OnBegin, in the SkillRecordPosint of a fighter, under the key rid.
 * RecordPointType chooses whose record it is, the author's or the bearer's; RecordPointTargetType
 * chooses whose position is taken, the bound object's or the first aim's.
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

/// <summary>Remembers a place under a number, for a later charge.</summary>
public sealed class EffRecordPoint : BaseEffect
{
    public long rid;
    public ERecordPointType RecordPointType;
    public ERecordPointTargetType RecordPointTargetType;

    public override void OnBegin()
    {
        // An author who is gone or is no Fighter, or an unlisted type, gives null.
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
        // Nothing is written for a missing or dead owner or without a place; an entry already
        // under this rid is overwritten.
        if (owner is { IsDie: false } && place != null) owner.Data.SkillRecordPosint[rid] = place.Trans.Pos;
    }
}
