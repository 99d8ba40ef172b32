/*
 * Holds the two attribute codes and the rate, and turns a code into a fighter's value; the
 * subclasses choose the comparison.
 */
using static BattleDef;

/// <summary>Compares an attribute with a share of another one.</summary>
public abstract class AttributeCondition(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly long PropA = Param(row, 0);
    public readonly long PropB = Param(row, 1);
    /// <summary>
    /// In ten-thousandths of PropB: 5000 asks for half.
    /// </summary>
    public readonly long Rate = Param(row, 2);

    /// <summary>
    /// Code 6 is the share of HP left: 50 of 200 gives 2500.
    /// </summary>
    public static long GetPropValue(Fighter fighter, long code) => code switch
    {
        1 => fighter.Data[EFightProp.Atk],
        2 => fighter.Data[EFightProp.Def],
        3 => fighter.Data[EFightProp.Bre],
        4 => fighter.Data[EFightProp.MaxHp],
        5 => fighter.Data[EFightProp.Hp],
        6 => BattleScene.Round((double)fighter.Data[EFightProp.Hp] / fighter.Data[EFightProp.MaxHp] * 10000),
        _ => 0,
    };
}
