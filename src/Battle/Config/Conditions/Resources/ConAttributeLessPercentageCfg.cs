/// <summary>
/// Met when the rate chosen by Type is known and at most Percentage.
/// </summary>
public sealed class ConAttributeLessPercentageCfg(battle_trigger_condition_cfg row) : PercentageCondition(row, nameof(ConAttributeLessPercentageCfg))
{
    protected override bool IsMet(Fighter f, in CheckContext context) => TryGetPropPercentage(f, Type, out var rate) && rate <= Percentage;
}
