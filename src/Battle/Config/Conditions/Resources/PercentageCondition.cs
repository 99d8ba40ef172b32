/*
 * Reads a rate's code and a limit from the row and fetches that rate for a fighter; the subclasses
 * compare the two.
 */
using static BattleDef;

/// <summary>Compares one of a fighter's rates with a number.</summary>
public abstract class PercentageCondition : CountingCondition
{
    public readonly int Type;
    public readonly long Percentage;

    protected PercentageCondition(battle_trigger_condition_cfg row, string logName) : base(row)
    {
        // Missing, it becomes 0, which names no rate, so no fighter meets the condition.
        Type = (int)Param(row, 0);
        // A negative limit is raised to 0.
        Percentage = Math.Max(0, Param(row, 1));
        if (row.Params.Length == 0 && Log.IsInfo()) Log.Error($"[{logName}]error params");
    }

    /// <summary>False when the code names no rate.</summary>
    public static bool TryGetPropPercentage(Fighter? fighter, int type, out long percentage)
    {
        var prop = type switch
        {
            1 => EFightProp.AvdRate,
            2 => EFightProp.HitRate,
            3 => EFightProp.CriRate,
            4 => EFightProp.CriDmg,
            _ => EFightProp.None,
        };
        // Keeps a missing fighter or an unknown code apart from a rate that really is 0.
        var isKnown = fighter != null && prop != EFightProp.None;
        percentage = isKnown ? fighter!.Data[prop] : 0; // just tested
        return isKnown;
    }

    /// <summary>
    /// Without TargetNum one match is enough, where the base would fail.
    /// </summary>
    protected override bool IsInRange(int count) => IsInLenientRange(count);
}
