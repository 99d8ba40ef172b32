/// <summary>
/// Counts who meets the condition among the fighters that the row selects; their number must lie in
/// <see cref="battle_trigger_condition_cfg.TargetNum"/>. Nobody to look at is a failure. Missing parameters read as 0.
/// </summary>
public abstract class CountingCondition : battle_trigger_condition_cfg
{
    private const double One = 10000;

    /// <param name="row">The row of the table.</param>
    /// <param name="needs">With fewer parameters one line is logged.</param>
    protected CountingCondition(battle_trigger_condition_cfg row, int needs = 0) : base(row)
    {
        if (row.Params.Length < needs) Log.Error($"[{GetType().Name}]error params");
    }

    public override void Reg(BattleEvent listener, long authorUid)
    {
    }

    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        var fighters = sk.lstConditionFighter;
        if (fighters.Count == 0) return false;

        var context = new CheckContext(self, sk, srcSk, triggerArgData);
        var count = 0;
        foreach (var fighter in fighters)
        {
            if (IsMet(fighter, context)) count++;
        }
        return IsInRange(count);
    }

    protected virtual bool IsMet(Fighter f, in CheckContext context) => false;

    protected virtual bool IsInRange(int count) => TargetNum.Length > 0 && count >= TargetNum[0] && (TargetNum.Length < 2 || count <= TargetNum[1]);

    /// <summary>The same, but without a number one is enough.</summary>
    protected bool IsInLenientRange(int count) => TargetNum.Length == 0 ? count > 0 : count >= TargetNum[0] && (TargetNum.Length < 2 || count <= TargetNum[1]);

    protected static long Param(battle_trigger_condition_cfg row, int index) => index < row.Params.Length ? row.Params[index] : 0;

    protected static long[] ParamsFrom(battle_trigger_condition_cfg row, int start) => start < row.Params.Length ? row.Params[start..] : [];

    /// <summary>Whether a value is at least so many ten-thousandths of a whole.</summary>
    protected static bool IsAtLeast(long value, long rate, long whole) => value * One >= (double)(rate * whole);

    protected static bool IsAtMost(long value, long rate, long whole) => value * One <= (double)(rate * whole);

    protected static bool IsBelow(long value, long rate, long whole) => value * One < (double)(rate * whole);
}
