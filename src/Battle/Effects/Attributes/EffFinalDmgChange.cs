using static BattleDef;

/// <summary>More damage from the skills of some slots, or from all.</summary>
public sealed class EffFinalDmgChange() : PropChangeEffect(MinusTriggerEffectState.EffFinalDmgChange)
{
    public long DmgChange;
    public List<ESkillType>? setSkillPos;

    protected override long Amount => DmgChange;

    protected override EFightProp[] Props => SlotProps.Of(setSkillPos, EFightProp.EffFinalDmgPercentPuTong, EFightProp.EffFinalDmgPercentAllSkill);
}
