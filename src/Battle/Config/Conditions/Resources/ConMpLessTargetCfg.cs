/// <summary>
/// Met when the asking fighter's MP is at most Value ten-thousandths of the other's.
/// </summary>
public sealed class ConMpLessTargetCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => IsAtMost(((Fighter)context.Self).Mp, Value, f.Mp);
}
