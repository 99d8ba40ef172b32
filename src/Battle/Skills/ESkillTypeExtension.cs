using static BattleDef;

public static class ESkillTypeExtension
{
    /// <summary>The moment that fires when a cast in this slot is broken.</summary>
    public static bool TryGetSkillTriggerTimeOfBreak(this ESkillType skillType, out ESkillTriggerTime skillTriggerTime)
    {
        skillTriggerTime = skillType switch
        {
            ESkillType.MasterSkill => ESkillTriggerTime.BreakOfMasterSkill,
            >= ESkillType.PuTong and <= ESkillType.Skill9 => ESkillTriggerTime.BreakOfSkillPuTong + (uint)(skillType - ESkillType.PuTong),
            _ => ESkillTriggerTime.Any,
        };
        return skillTriggerTime != ESkillTriggerTime.Any;
    }
}
