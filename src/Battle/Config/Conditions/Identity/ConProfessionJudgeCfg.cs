/// <summary>
/// Met by fighters, virtual ones left out, whose Professional value is among the parameters.
/// </summary>
public sealed class ConProfessionJudgeCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long[] Values = ParamsFrom(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => f is not VirtualFighter && Array.IndexOf(Values, (long)f.Data.Professional) >= 0;
}
