/// <summary>
/// Met by a fighter with at least one skill in Skills1 whose Sid is among the parameters.
/// </summary>
public sealed class ConHadSkillIDCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long[] SkillSids = row.Params;

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        foreach (var skill in f.Data.Skills1)
        {
            if (Array.IndexOf(SkillSids, skill.Sid) >= 0) return true;
        }
        return false;
    }
}
