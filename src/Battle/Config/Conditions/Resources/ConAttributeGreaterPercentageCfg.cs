/// <summary>Its message names it differently; whoever searches the logs knows it so.</summary>
public sealed class ConAttributeGreaterPercentageCfg(battle_trigger_condition_cfg row) : PercentageCondition(row, "ConAttributeGreatePercentageCfg")
{
    protected override bool IsMet(Fighter f, in CheckContext context) => TryGetPropPercentage(f, Type, out var rate) && rate >= Percentage;
}
