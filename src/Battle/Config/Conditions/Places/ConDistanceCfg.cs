/// <summary>
/// Met by fighters whose centre lies no farther from the asking object's than the first parameter,
/// scaled by LongToFloat.
/// </summary>
public sealed class ConDistanceCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 2)
{
    /// <summary>Squared, between the centres.</summary>
    public readonly double Value = Square(Param(row, 0) * BattleDef.LongToFloat);

    /// <summary>
    /// Both sides are squared, so they compare directly.
    /// </summary>
    protected override bool IsMet(Fighter f, in CheckContext context) =>
        BattleUtils.LessEqual(context.Self.Trans.Pos.DistanceSquared(f.Trans.Pos), Value);

    private static double Square(double distance) => BattleScene.Fixed(distance * distance);
}
