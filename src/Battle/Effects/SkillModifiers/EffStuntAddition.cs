/*
 * Hears the master skill casts of the whole battle while the effect lives. When the caster is its
 * own bearer, it adds its child effects and uses up one trigger count.
 */
using static BattleDef;

public sealed class EffStuntAdditionCfg(battle_effect_cfg row) : EffectCfg<EffStuntAddition>(row);

/// <summary>Each master skill of the bearer brings the effects of this one's children.</summary>
public sealed class EffStuntAddition : BaseEffect
{
    public Fighter? Defense;

    /// <summary>
    /// Kept as one delegate, so that Unhear gets the same one as Hear.
    /// </summary>
    private readonly Action<FighterSkill> onMasterSkill;

    public EffStuntAddition() => onMasterSkill = OnDoPassiveSkill;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        Scene.Battle.Hear(EBattleState.ReleaseOfSkillMaster, onMasterSkill);
    }

    public override void OnEnd()
    {
        Scene.Battle.Unhear(EBattleState.ReleaseOfSkillMaster, onMasterSkill);
        Defense = null;
    }

    private void OnDoPassiveSkill(FighterSkill cast)
    {
        if (cast.Fighter is not Fighter { UnitType: not EUnitType.None } caster || !ReferenceEquals(caster, Defense)) return;

        // Taken before the children are added, since adding them may end this effect before its
        // count is lowered.
        var use = new EffectRef(this);
        BindSceneObject.Effect.AddEffects(ExtEffects, AuthorUid, data, null);
        use.MinusTriggerCount();
    }
}
