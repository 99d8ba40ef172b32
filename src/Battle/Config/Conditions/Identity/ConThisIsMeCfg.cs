/// <summary>
/// Met only by the asking object itself, compared by reference.
/// </summary>
public sealed class ConThisIsMeCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    protected override bool IsMet(Fighter f, in CheckContext context) => ReferenceEquals(f, context.Self);
}
