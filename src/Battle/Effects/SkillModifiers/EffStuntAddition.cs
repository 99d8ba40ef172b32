using static BattleDef;

public sealed class EffStuntAdditionCfg(battle_effect_cfg row) : EffectCfg<EffStuntAddition>(row);

/// <summary>Each master skill of the bearer brings the effects of this one's children.</summary>
public sealed class EffStuntAddition : BaseEffect
{
    public Fighter? Defense;

    private readonly EventCallBack onMasterSkill;

    public EffStuntAddition() => onMasterSkill = OnDoPassiveSkill;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        Scene.Battle.AddEvent(EBattleState.ReleaseOfSkillMaster, onMasterSkill);
    }

    public override void OnEnd()
    {
        Scene.Battle.RemoveEvent(EBattleState.ReleaseOfSkillMaster, onMasterSkill);
        Defense = null;
    }

    private void OnDoPassiveSkill(object[] args)
    {
        if (args is not [Fighter caster, ..] || !ReferenceEquals(caster, Defense) || caster.UnitType == EUnitType.None) return;

        var use = new EffectRef(this);
        BindSceneObject.Effect.AddEffects(ExtEffects, AuthorUid, data, null);
        use.MinusTriggerCount();
    }
}
