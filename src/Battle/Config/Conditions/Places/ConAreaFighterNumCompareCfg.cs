/*
 * Answers straight from the comparison of two counts, so TargetNum plays no part.
 */
using static BattleDef;

/// <summary>Compares how many of one side stand in the own half of the field and in the other.</summary>
public sealed class ConAreaFighterNumCompareCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 2)
{
    public readonly int CompareFighterType = (int)Param(row, 0);
    public readonly int CompareType = (int)Param(row, 1);

    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        if (sk.lstConditionFighter.Count == 0) return false;

        // Types 0, 1 and 4 look at the other side, 2, 3 and 5 at the asking object's own.
        var looksAtFriends = CompareType is not (0 or 1 or 4);
        var (near, far) = (0, 0);
        foreach (var fighter in sk.lstConditionFighter)
        {
            if (fighter.IsDie || (fighter.TeamType == self.TeamType) != looksAtFriends) continue;
            // Disappeared fighters are left out only among friends, and only if CompareFighterType
            // is not 0.
            if (looksAtFriends && CompareFighterType != 0 && fighter.HasState(EFightState.Disappear)) continue;
            // A fighter on the middle line is counted in both halves and so does not tip the
            // comparison.
            if (ConInMyOrEnemyAreaCfg.IsInHalf(fighter, self, true)) near++;
            if (ConInMyOrEnemyAreaCfg.IsInHalf(fighter, self, false)) far++;
        }
        return CompareType switch
        {
            0 or 2 => near < far,
            1 or 3 => near > far,
            4 or 5 => near == far,
            _ => false,
        };
    }
}
