/// <summary>
/// Met by fighters whose RealSid is among the parameters, which are all ids.
/// </summary>
public sealed class ConTargetUnitIDCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long[] AuthorSidOfUseSkill = row.Params;

    protected override bool IsMet(Fighter f, in CheckContext context) => Array.IndexOf(AuthorSidOfUseSkill, f.Data.RealSid) >= 0;
}
