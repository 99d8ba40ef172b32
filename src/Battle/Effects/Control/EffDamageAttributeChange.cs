using static BattleDef;

/// <summary>All damage of the bearer is of one element. The newest of these effects counts.</summary>
public sealed class EffDamageAttributeChange : BaseEffect
{
    /// <summary>The element and 1.</summary>
    public uint ChangeType;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null)
            return;
        Defense.SetState(EFightState.DamageAttributeChange, (int)ChangeType);
        Defense.Effect.ClearSkillEffectTypeExcept(ESkillEffectType.EffDamageAttributeChange, Sid, false);
    }

    public override void OnEnd()
    {
        if (Defense?.Effect.GetSkillEffectType(ESkillEffectType.EffDamageAttributeChange) == null)
            Defense?.SetState(EFightState.DamageAttributeChange, 0);
        Defense = null;
    }
}
