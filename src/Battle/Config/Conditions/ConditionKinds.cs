using static BattleDef;

/// <summary>Which class judges which kind of condition. The class of a kind is called like the kind, with Cfg behind.</summary>
public static class ConditionKinds
{
    private static readonly Dictionary<EConditionType, Func<battle_trigger_condition_cfg, battle_trigger_condition_cfg>> Makers = new()
    {
        [EConditionType.ConNone] = row => new ConNoneCfg(row),
        [EConditionType.ConTargetUnitID] = row => new ConTargetUnitIDCfg(row),
        [EConditionType.ConHadEffectID] = row => new ConHadEffectIDCfg(row),
        [EConditionType.ConHadEffectType] = row => new ConHadEffectTypeCfg(row),
        [EConditionType.ConOwnCustomId] = row => new ConOwnCustomIdCfg(row),
        [EConditionType.ConHPGreaterMaxHP] = row => new ConHPGreaterMaxHPCfg(row),
        [EConditionType.ConHPLessMaxHP] = row => new ConHPLessMaxHPCfg(row),
        [EConditionType.ConDamageGreaterMaxHP] = row => new ConDamageGreaterMaxHPCfg(row),
        [EConditionType.ConDamageLessMaxHP] = row => new ConDamageLessMaxHPCfg(row),
        [EConditionType.ConAttributeGreaterTarget] = row => new ConAttributeGreaterTargetCfg(row),
        [EConditionType.ConAttributeLessTarget] = row => new ConAttributeLessTargetCfg(row),
        [EConditionType.ConAttributeGreaterSelf] = row => new ConAttributeGreaterSelfCfg(row),
        [EConditionType.ConAttributeLessSelf] = row => new ConAttributeLessSelfCfg(row),
        [EConditionType.ConMPGreaterMaxMP] = row => new ConMPGreaterMaxMPCfg(row),
        [EConditionType.ConMPLessMaxMP] = row => new ConMPLessMaxMPCfg(row),
        [EConditionType.ConDeductGreaterMaxMP] = row => new ConDeductGreaterMaxMPCfg(row),
        [EConditionType.ConDeductLessMaxMP] = row => new ConDeductLessMaxMPCfg(row),
        [EConditionType.ConDamageGreaterHP] = row => new ConDamageGreaterHPCfg(row),
        [EConditionType.ConTeamHPGreaterMaxHP] = row => new ConTeamHPGreaterMaxHPCfg(row),
        [EConditionType.ConTeamHPLessMaxHP] = row => new ConTeamHPLessMaxHPCfg(row),
        [EConditionType.ConAttributeGreaterPercentage] = row => new ConAttributeGreaterPercentageCfg(row),
        [EConditionType.ConAttributeLessPercentage] = row => new ConAttributeLessPercentageCfg(row),
        [EConditionType.ConMpGreaterTarget] = row => new ConMpGreaterTargetCfg(row),
        [EConditionType.ConMpLessTarget] = row => new ConMpLessTargetCfg(row),
        [EConditionType.ConSpGreaterTarget] = row => new ConSpGreaterTargetCfg(row),
        [EConditionType.ConSpLessTarget] = row => new ConSpLessTargetCfg(row),
        [EConditionType.ConCollide] = row => new ConCollideCfg(row),
        [EConditionType.ConDistance] = row => new ConDistanceCfg(row),
        [EConditionType.ConRoom] = row => new ConRoomCfg(row),
        [EConditionType.ConInMyOrEnemyArea] = row => new ConInMyOrEnemyAreaCfg(row),
        [EConditionType.ConMyCircleArea] = row => new ConMyCircleAreaCfg(row),
        [EConditionType.ConLastAddBuffid] = row => new ConLastAddBuffidCfg(row),
        [EConditionType.ConLastAddBuffType] = row => new ConLastAddBuffTypeCfg(row),
        [EConditionType.ConOwnBuffType] = row => new ConOwnBuffTypeCfg(row),
        [EConditionType.ConLastAddBuffSign] = row => new ConLastAddBuffSignCfg(row),
        [EConditionType.ConSummonJudge] = row => new ConSummonJudgeCfg(row),
        [EConditionType.ConAttackDisJudge] = row => new ConAttackDisJudgeCfg(row),
        [EConditionType.ConProfessionJudge] = row => new ConProfessionJudgeCfg(row),
        [EConditionType.ConElementsJudge] = row => new ConElementsJudgeCfg(row),
        [EConditionType.ConMissleNum] = row => new ConMissleNumCfg(row),
        [EConditionType.ConMyAtkDistance] = row => new ConMyAtkDistanceCfg(row),
        [EConditionType.ConFighterNumContrast] = row => new ConFighterNumContrastCfg(row),
        [EConditionType.ConLastAddCustomId] = row => new ConLastAddCustomIdCfg(row),
        [EConditionType.ConIsLockMe] = row => new ConIsLockMeCfg(row),
        [EConditionType.ConWhichSkillTriggerMe] = row => new ConWhichSkillTriggerMeCfg(row),
        [EConditionType.ConHadSkillID] = row => new ConHadSkillIDCfg(row),
        [EConditionType.ConAreaFighterNumCompare] = row => new ConAreaFighterNumCompareCfg(row),
        [EConditionType.ConMyFrontOrBack] = row => new ConMyFrontOrBackCfg(row),
        [EConditionType.ConEquipJudge] = row => new ConEquipJudgeCfg(row),
        [EConditionType.ConLastDispelBuffid] = row => new ConLastDispelBuffidCfg(row),
        [EConditionType.ConLastDispelBuffType] = row => new ConLastDispelBuffTypeCfg(row),
        [EConditionType.ConLastDispelBuffSign] = row => new ConLastDispelBuffSignCfg(row),
        [EConditionType.ConLastDispelCustomId] = row => new ConLastDispelCustomIdCfg(row),
        [EConditionType.ConIsTrigger] = row => new ConIsTriggerCfg(row),
        [EConditionType.ConThisIsMe] = row => new ConThisIsMeCfg(row),
        [EConditionType.ConNotDoSkill] = row => new ConNotDoSkillCfg(row),
    };

    /// <summary>Makes the condition of a row; none for a missing row. An unknown kind only counts fighters.</summary>
    public static battle_trigger_condition_cfg? Create(battle_trigger_condition_cfg? row)
    {
        if (row == null) return null;
        if (Makers.TryGetValue(row.Type1, out var make)) return make(row);

        Log.Warning("[SkillData]LoadData 错误的技能条件类型");
        return new ConNoneCfg(row);
    }
}
