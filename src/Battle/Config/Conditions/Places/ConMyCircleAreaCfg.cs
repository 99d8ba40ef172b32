/*
 * Compares the attack distance from the asking object with two radii that grow with its
 * GlobalScale; both edges belong to the ring.
 */
using static BattleDef;

/// <summary>Who stands within a ring around the fighter.</summary>
public sealed class ConMyCircleAreaCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long MinValue = Param(row, 0);
    /// <summary>
    /// Without a second parameter int.MaxValue stands for no outer edge.
    /// </summary>
    public readonly long MaxValue = row.Params.Length > 1 ? row.Params[1] : int.MaxValue;

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var (distance, scale) = (context.Self.GetAttackDistanceQ(f), context.Self.GlobalScale);
        // That marker is passed on unscaled.
        var outer = MaxValue == int.MaxValue ? int.MaxValue : BattleScene.Fixed(scale * MaxValue * LongToFloat);
        return BattleUtils.GreaterEqual(distance, BattleScene.Fixed(scale * MinValue * LongToFloat)) && BattleUtils.LessEqual(distance, outer);
    }
}
