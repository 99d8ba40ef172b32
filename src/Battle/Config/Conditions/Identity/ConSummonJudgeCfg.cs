/// <summary>Who is no summon (0), or who is one.</summary>
public sealed class ConSummonJudgeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => (f.Summoner == null) == (Value == 0);
}
