using static BattleDef;

/// <summary>Less damage from the skills of some slots, or from all.</summary>
public sealed class EffFinalDRChange() : PropChangeEffect(MinusTriggerEffectState.EffFinalDRChange)
{
    public long DRChange;
    public List<ESkillType>? setSkillPos;

    protected override long Amount => DRChange;

    protected override EFightProp[] Props => SlotProps.Of(setSkillPos, EFightProp.EffFinalDrPercentPuTong, EFightProp.EffFinalDrPercentAllSkill);
}
