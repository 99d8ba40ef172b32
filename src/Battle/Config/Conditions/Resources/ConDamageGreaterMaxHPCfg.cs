/*
 * Met when LastDefDamage is at least Value ten-thousandths of the fighter's maximum HP: 1000 is a
 * tenth.
 */
using static BattleDef;

public sealed class ConDamageGreaterMaxHPCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 1)
{
    public readonly long Value = Param(row, 0);

    protected override bool IsMet(Fighter f, in CheckContext context) => IsAtLeast(f.Data[EFightProp.LastDefDamage], Value, f.Data[EFightProp.MaxHp]);
}
