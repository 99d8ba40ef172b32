using static BattleDef;

public sealed partial class SkillData
{
    public static void ConditionFilter(SceneObject self, SkillData sk, ETargetType TargetType, long TargetParam, long TargetCondition, long selfSort) { }
}
