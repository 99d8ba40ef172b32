/// <summary>
/// Met when the side's HP share reaches Value, equality included.
/// </summary>
public sealed class ConTeamHPGreaterMaxHPCfg(battle_trigger_condition_cfg row) : TeamHpCondition(row)
{
    protected override bool IsMet(double ratio) => BattleUtils.GreaterEqual(ratio, Value);
}
