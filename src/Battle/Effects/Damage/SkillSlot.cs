/*
 * Ties the position of a skill to the trigger times and final percentages that belong to it. Of
 * looks the position up in one fixed table, and callers pick the member they need, as FinalHit
 * does with DoDamage. With no entry it gives null, so callers have to allow for a hit without slot
 * triggers.
 */
using static BattleDef;
using static BattleDef.EFightProp;
using static BattleDef.ESkillTriggerTime;

/// <summary>What a hit sets off, and which final percentages count, for each slot of a skill.</summary>
internal sealed record SkillSlot(ESkillTriggerTime BeforeHit, ESkillTriggerTime Hit, ESkillTriggerTime NotHit, ESkillTriggerTime Cri,
    ESkillTriggerTime NotCri, ESkillTriggerTime DoDamage, EFightProp FinalDmg, EFightProp FinalDr)
{
    /// <summary>
    /// The index is the number of SkillPos, so the order of the rows is the rule: a row put in
    /// between would shift those after it to the wrong skills. Index 0 is empty, 1 is PuTong, 2 to
    /// 10 are Skill1 to Skill9, 11 is Master and 12 is Ghost; from 13 on Of finds nothing. Within a
    /// row, six arguments share one type, so the compiler does not notice two that are swapped.
    /// </summary>
    private static readonly SkillSlot?[] Slots =
    [
        null,
        new(BeforeHitOfSkillPuTong, HitOfSkillPuTong, NotHitOfSkillPuTong, CriOfSkillPuTong, NotCriOfSkillPuTong, DoDamageOfSkillPuTong, EffFinalDmgPercentPuTong, EffFinalDrPercentPuTong),
        new(BeforeHitOfSkill1, HitOfSkill1, NotHitOfSkill1, CriOfSkill1, NotCriOfSkill1, DoDamageOfSkill1, EffFinalDmgPercentSkill1, EffFinalDrPercentSkill1),
        new(BeforeHitOfSkill2, HitOfSkill2, NotHitOfSkill2, CriOfSkill2, NotCriOfSkill2, DoDamageOfSkill2, EffFinalDmgPercentSkill2, EffFinalDrPercentSkill2),
        new(BeforeHitOfSkill3, HitOfSkill3, NotHitOfSkill3, CriOfSkill3, NotCriOfSkill3, DoDamageOfSkill3, EffFinalDmgPercentSkill3, EffFinalDrPercentSkill3),
        new(BeforeHitOfSkill4, HitOfSkill4, NotHitOfSkill4, CriOfSkill4, NotCriOfSkill4, DoDamageOfSkill4, EffFinalDmgPercentSkill4, EffFinalDrPercentSkill4),
        new(BeforeHitOfSkill5, HitOfSkill5, NotHitOfSkill5, CriOfSkill5, NotCriOfSkill5, DoDamageOfSkill5, EffFinalDmgPercentSkill5, EffFinalDrPercentSkill5),
        new(BeforeHitOfSkill6, HitOfSkill6, NotHitOfSkill6, CriOfSkill6, NotCriOfSkill6, DoDamageOfSkill6, EffFinalDmgPercentSkill6, EffFinalDrPercentSkill6),
        new(BeforeHitOfSkill7, HitOfSkill7, NotHitOfSkill7, CriOfSkill7, NotCriOfSkill7, DoDamageOfSkill7, EffFinalDmgPercentSkill7, EffFinalDrPercentSkill7),
        new(BeforeHitOfSkill8, HitOfSkill8, NotHitOfSkill8, CriOfSkill8, NotCriOfSkill8, DoDamageOfSkill8, EffFinalDmgPercentSkill8, EffFinalDrPercentSkill8),
        new(BeforeHitOfSkill9, HitOfSkill9, NotHitOfSkill9, CriOfSkill9, NotCriOfSkill9, DoDamageOfSkill9, EffFinalDmgPercentSkill9, EffFinalDrPercentSkill9),
        new(BeforeHitOfSkillMaster, HitOfSkillMaster, NotHitOfSkillMaster, CriOfSkillMaster, NotCriOfSkillMaster, DoDamageOfSkillMaster, EffFinalDmgPercentMasterSkill, EffFinalDrPercentMasterSkill),
        new(BeforeHitOfSkillGhost, HitOfSkillGhost, NotHitOfSkillGhost, CriOfSkillGhost, NotCriOfSkillGhost, DoDamageOfSkillGhost, EffFinalDmgPercentGhostSkill, EffFinalDrPercentGhostSkill),
    ];

    /// <summary>None for pets, for a skill without a slot and without a skill.</summary>
    public static SkillSlot? Of(SkillData? skill) => skill != null && (int)skill.SkillPos < Slots.Length ? Slots[(int)skill.SkillPos] : null;
}
