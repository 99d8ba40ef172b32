/// <summary>
/// Met when the side's HP share does not exceed Value.
/// </summary>
public sealed class ConTeamHPLessMaxHPCfg(battle_trigger_condition_cfg row) : TeamHpCondition(row)
{
    protected override bool IsMet(double ratio) => BattleUtils.LessEqual(ratio, Value);
}
