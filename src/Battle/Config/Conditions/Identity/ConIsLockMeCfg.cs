/// <summary>Whose enemy the fighter is, or is not.</summary>
public sealed class ConIsLockMeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly bool IsLockMe = Param(row, 0) == 1;

    protected override bool IsMet(Fighter f, in CheckContext context) => ReferenceEquals(f.Enemy, context.Self) == IsLockMe;
}
