using static BattleDef;

public sealed partial class EffectSys
{
    public BaseEffect? CreateEffect(battle_effect_cfg? cfg, long authorUid, SkillData? data, BaseEffect? parent) => null;

    public BaseEffect? CreateWithAddEffect(battle_effect_cfg? cfg, long authorUid, SkillData? data, BaseEffect? parent) => null;

    public BaseEffect? CreateWithAddEffect(missle_cfg? cfg, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent) => null;

    public BaseEffect? CreateWithAddEffect(summon_cfg? cfg, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent) => null;

    public void AddEffects(battle_effect_cfg?[][]? sids, long authorUid, SkillData? data, BaseEffect? parent) { }

    public void AddEffects(battle_effect_cfg?[]? sids, long authorUid, SkillData? data, BaseEffect? parent) { }

    public void AddEffects(missle_cfg?[]? sids, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent) { }

    public void AddEffects(summon_cfg? sid, long authorUid, long targetUid, QVVector3d targetPos, SkillData? data, BaseEffect? parent) { }

    public void AddEffect(long sid, long authorUid, SkillData? data, BaseEffect? parent) { }

    public void AddEffectsByWeight(ESkillTriggerTime[][]? ExtEffectsTriggerMode, ESkillTriggerTime eSkillTriggerTime, battle_effect_cfg?[][]? sids,
        long[][]? weights, long[][]? times, long authorUid, SkillData? data, BaseEffect? parent) { }

    public void AddEffectsByWeight(battle_effect_cfg?[]? sids, long[] weights, long[] times, long authorUid, SkillData? data, BaseEffect? parent) { }

    public bool AddEffect(BaseEffect? effect) => false;
}
