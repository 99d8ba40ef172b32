/// <summary>
/// Met when the SP of the asking object's side is at most Value ten-thousandths of the fighter's
/// side's.
/// </summary>
public sealed class ConSpLessTargetCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) =>
        IsAtMost(ConSpGreaterTargetCfg.SpOf(context.Self, context.Self.Scene), Value, ConSpGreaterTargetCfg.SpOf(f, context.Self.Scene));
}
