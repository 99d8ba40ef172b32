/// <summary>Who is casting, or (0) who is not.</summary>
public sealed class ConNotDoSkillCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    /// <summary>
    /// A missing parameter means casting, whereas Param would read it as 0.
    /// </summary>
    public readonly bool InSkillBehavior = row.Params.Length == 0 || row.Params[0] != 0;

    protected override bool IsMet(Fighter f, in CheckContext context) => f.RunningBehavior is SkillBehavior == InSkillBehavior;

    /// <summary>
    /// Without TargetNum one match is enough, where the base would fail.
    /// </summary>
    protected override bool IsInRange(int count) => IsInLenientRange(count);
}
