/// <summary>Who stands in the own half of the field (0) or in the other. The line between them belongs to both.</summary>
public sealed class ConInMyOrEnemyAreaCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long Value = Param(row, 0);

    public static bool IsInHalf(Fighter f, SceneObject self, bool isOwnHalf) =>
        (f.TeamType == self.TeamType) == isOwnHalf ? BattleUtils.LessEqual(f.teamDistance, 0) : BattleUtils.GreaterEqual(f.teamDistance, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => IsInHalf(f, context.Self, Value == 0);
}
