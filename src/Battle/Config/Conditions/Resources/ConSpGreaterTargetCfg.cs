public sealed class ConSpGreaterTargetCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long Value = Param(row, 0);

    /// <summary>The SP of the side that an object fights for.</summary>
    public static long SpOf(SceneObject obj, BattleScene scene) => scene.Battle.GetTeamData(obj.TeamType)?.Sp ?? 0;

    protected override bool IsMet(Fighter f, in CheckContext context) =>
        IsAtLeast(SpOf(context.Self, context.Self.Scene), Value, SpOf(f, context.Self.Scene));
}
