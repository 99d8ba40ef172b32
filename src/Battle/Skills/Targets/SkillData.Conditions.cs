using static BattleDef;

// Whom a condition looks at.
public sealed partial class SkillData
{
    // The settings of the condition being tested; none once the skill has been disposed.
    private ETargetType[]? mTargetTypes = [ETargetType.AllOfEnemy];
    private readonly long[] mTargetParams = [1];
    private readonly long[] mTargetCondition = [1];
    private readonly long[] mSelfSort = [0];

    /// <summary>Fills <see cref="lstConditionFighter"/>. Taunt and temptation don't count, and points are no fighters.</summary>
    public static void ConditionFilter(SceneObject self, SkillData sk, ETargetType TargetType, long TargetParam, long TargetCondition, long selfSort)
    {
        if (sk.mTargetTypes is not { } kinds) return;

        kinds[0] = TargetType;
        sk.mTargetParams[0] = TargetParam;
        sk.mTargetCondition[0] = TargetCondition;
        sk.mSelfSort[0] = selfSort;
        sk.lstConditionFighter.Clear();
        AIFilterFightersCondition(self.Scene.Battle.AllFighters, self, sk, kinds, sk.mTargetParams, sk.mTargetCondition, null, sk.lstConditionFighter,
            self.TeamType, null, null, ETeamType.None, sk.mSelfSort);
    }

    /// <summary>The steps of <see cref="AIFilterFighters"/> as conditions take them.</summary>
    public static void AIFilterFightersCondition(List<Fighter> lstAllFighter, SceneObject self, SkillData? data, ETargetType[]? TargetTypes,
        long[]? TargetParams, long[]? TargetCondition, List<Fighter>? lstVirtualFighter, List<Fighter> lstFillterFighter,
        ETeamType selfType, Fighter? tauntFighter, long[]? NowProps, ETeamType temptSelfTeamType, long[]? SelfSort)
    {
        if (data != null)
        {
            Choose(new TargetChoice(lstAllFighter, self, data, lstVirtualFighter, lstFillterFighter, selfType, tauntFighter, NowProps, temptSelfTeamType, true),
                TargetTypes, TargetParams, TargetCondition, SelfSort);
        }
    }
}
