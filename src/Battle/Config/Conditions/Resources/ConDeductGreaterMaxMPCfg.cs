using static BattleDef;

/// <summary>Who has just lost MP, though not for a skill, and at least so much.</summary>
public sealed class ConDeductGreaterMaxMPCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var change = f.Data[EFightProp.LastMpChangeNotSkill];
        return change < 0 && IsAtLeast(-change, Value, f.MaxMp);
    }
}
