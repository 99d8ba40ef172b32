/// <summary>Conditions come in groups: the groups are alternatives, the rows of one must all hold.</summary>
public static class ConditionGroups
{
    /// <summary>
    /// Whether one group holds. Each row looks at the fighters that it selects itself, and the first that fails ends its
    /// group. An empty slot never holds.
    /// </summary>
    public static bool AnyHolds(battle_trigger_condition_cfg?[][]? groups, SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        foreach (var group in groups ?? [])
        {
            if (AllHold(group, self, sk, srcSk, triggerArgData)) return true;
        }
        return false;
    }

    private static bool AllHold(battle_trigger_condition_cfg?[] group, SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        foreach (var condition in group)
        {
            if (condition == null) return false;
            SkillData.ConditionFilter(self, sk, condition.TargetType, condition.TargetParam, condition.TargetCondition, condition.SelfSort);
            if (!condition.Check(self, sk, srcSk, triggerArgData)) return false;
        }
        return true;
    }
}
