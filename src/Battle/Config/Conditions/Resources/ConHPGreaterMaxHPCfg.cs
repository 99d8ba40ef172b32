/*
 * Met when a fighter's HP is at least Value ten-thousandths of its maximum: 5000 is half.
 */
using static BattleDef;

public sealed class ConHPGreaterMaxHPCfg(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => IsAtLeast(f.Data[EFightProp.Hp], Value, f.Data[EFightProp.MaxHp]);
}
