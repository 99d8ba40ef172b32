/*
 * Counts the selected fighters that have the state numbered by the first parameter.
 */
using static BattleDef;

/// <summary>Who is in a state.</summary>
public sealed class ConRoomCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly EFightState Value = (EFightState)Param(row, 0);

    /// <summary>
    /// Numbers from MaxCount up match nobody.
    /// </summary>
    protected override bool IsMet(Fighter f, in CheckContext context) => Value < EFightState.MaxCount && f.HasState(Value);
}
