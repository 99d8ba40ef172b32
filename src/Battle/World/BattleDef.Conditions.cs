public static partial class BattleDef
{
    /// <summary>
    /// In 201 to 212 each Greater is odd and its Less is the next even number. ConDamageGreaterHP =
    /// 213 has no Less beside it, so in 214 to 217 Greater is even and Less is odd. Compare with
    /// the member and don't work out the direction from the number.
    /// </summary>
    public enum EConditionType : uint
    {
        ConNone = 0, ConTargetUnitID = 101, ConHadEffectID = 102, ConHadEffectType = 103, ConOwnCustomId = 104,
        ConHPGreaterMaxHP = 201, ConHPLessMaxHP = 202, ConDamageGreaterMaxHP = 203, ConDamageLessMaxHP = 204,
        ConAttributeGreaterTarget = 205, ConAttributeLessTarget = 206, ConAttributeGreaterSelf = 207,
        ConAttributeLessSelf = 208, ConMPGreaterMaxMP = 209, ConMPLessMaxMP = 210, ConDeductGreaterMaxMP = 211,
        ConDeductLessMaxMP = 212, ConDamageGreaterHP = 213, ConTeamHPGreaterMaxHP = 214, ConTeamHPLessMaxHP = 215,
        ConAttributeGreaterPercentage = 216, ConAttributeLessPercentage = 217, ConMpGreaterTarget = 301,
        ConMpLessTarget = 302, ConSpGreaterTarget = 303, ConSpLessTarget = 304, ConCollide = 401, ConDistance = 402,
        ConRoom = 403, ConInMyOrEnemyArea = 404, ConMyCircleArea = 405, ConLastAddBuffid = 406,
        ConLastAddBuffType = 407, ConOwnBuffType = 408, ConLastAddBuffSign = 409, ConSummonJudge = 410,
        ConAttackDisJudge = 411, ConProfessionJudge = 412, ConElementsJudge = 413, ConMissleNum = 414,
        ConMyAtkDistance = 415, ConFighterNumContrast = 416, ConLastAddCustomId = 417, ConIsLockMe = 418,
        ConWhichSkillTriggerMe = 419, ConHadSkillID = 420, ConAreaFighterNumCompare = 421, ConMyFrontOrBack = 422,
        ConEquipJudge = 423, ConLastDispelBuffid = 424, ConLastDispelBuffType = 425, ConLastDispelBuffSign = 426,
        ConLastDispelCustomId = 427, ConIsTrigger = 428, ConThisIsMe = 429, ConNotDoSkill = 430,
    }

    /// <summary>
    /// These numbers aren't those of EFightProp: Atk is 1 here but 5 there, where 1 is Speed. Only
    /// MaxHp = 4 agrees, so convert by name and not by a cast. Zero names no member.
    /// </summary>
    public enum EFightConditionProp : uint
    {
        Atk = 1, Def = 2, Bre = 3, MaxHp = 4, Hp = 5, HpRate = 6,
    }
}
