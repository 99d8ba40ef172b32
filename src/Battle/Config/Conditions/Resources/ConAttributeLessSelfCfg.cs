/// <summary>
/// Met when a fighter's PropA is strictly below its share of the asking fighter's PropB.
/// </summary>
public sealed class ConAttributeLessSelfCfg(battle_trigger_condition_cfg row) : AttributeCondition(row)
{
    protected override bool IsMet(Fighter f, in CheckContext context) =>
        IsBelow(GetPropValue(f, PropA), Rate, GetPropValue((Fighter)context.Self, PropB));
}
