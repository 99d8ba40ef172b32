using static BattleDef;

public sealed partial class SkillData
{
    public static void AIFilter(SceneObject self, SkillData sk, bool isAuto, int setTemptFlag, bool isClearVirtualTarget) { }

    public static void AIFilterFighters(List<Fighter> lstAllFighter, SceneObject self, SkillData data, ETargetType[]? TargetTypes,
        long[]? TargetParams, long[]? TargetCondition, List<Fighter>? lstVirtualFighter, List<Fighter> lstFillterFighter,
        ETeamType selfType, Fighter? tauntFighter, long[]? NowProps, ETeamType temptSelfTeamType, long[]? SelfSort) { }

    public static bool CanAddFighter(List<Fighter> lstFighter, Fighter f, SceneObject trigger) => false;

    public static bool CanAddFighterSelect(List<Fighter> list, Fighter f, SceneObject trigger) => false;

    public static bool CanAddFighterWithoutVirtual(List<Fighter> list, Fighter target, SceneObject self) => false;

    public static bool isVirtualType(ETargetType type) => false;

    public static int m_CompareToDis(Fighter a, Fighter b, SceneObject Own, int compareType) => 0;
}
