/// <summary>
/// Met when a fighter's PropA is at least Rate ten-thousandths of the asking fighter's PropB.
/// </summary>
public sealed class ConAttributeGreaterSelfCfg(battle_trigger_condition_cfg row) : AttributeCondition(row)
{
    protected override bool IsMet(Fighter f, in CheckContext context) =>
        IsAtLeast(GetPropValue(f, PropA), Rate, GetPropValue((Fighter)context.Self, PropB));
}
