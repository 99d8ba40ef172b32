/*
 * Puts fighters in the order that a rule asks for. Sort swaps neighbours as Compare tells it, and
 * a negative result moves the first one forward. Compare settles missing Data, CompareKnown then
 * compares the wanted value, and OrByDistance breaks ties by distance from origin. SortByStacks
 * does the same for the counts that TakeMostStacks stored.
 */
using static BattleDef;

// Every pair of neighbours is compared, with no early end: equal distances draw, so the number of comparisons is part of the
// replay.
internal ref partial struct TargetChoice
{
    private readonly void Sort(List<Fighter> fighters, TargetOrder order)
    {
        for (var i = 1; i < fighters.Count; i++)
        {
            // There is no stop at the first pair in order: 4 fighters cost 1 + 2 + 3 = 6
            // comparisons, however they stood.
            for (var a = i; a > 0; a--)
            {
                if (Compare(fighters[a], fighters[a - 1], order) < 0) (fighters[a], fighters[a - 1]) = (fighters[a - 1], fighters[a]);
            }
        }
    }

    private readonly void SortByStacks(List<Fighter> fighters)
    {
        for (var i = 1; i < fighters.Count; i++)
        {
            for (var a = i; a > 0; a--)
            {
                var (x, y) = (fighters[a], fighters[a - 1]);
                // Swapped operands put the larger count first.
                if (OrByDistance(y.SkillFilterTempCount.CompareTo(x.SkillFilterTempCount), x, y) < 0)
                    (fighters[a], fighters[a - 1]) = (y, x);
            }
        }
    }

    /// <summary>Points have a place but no numbers: where a number decides, they come last and draw nothing.</summary>
    private readonly int Compare(Fighter a, Fighter b, TargetOrder order) =>
        IsByNumber(order) && (a.Data == null || b.Data == null) ? (a.Data == null).CompareTo(b.Data == null) : CompareKnown(a, b, order);

    /// <summary>
    /// The orders listed here read fighter.Data, which would fail on null; Mp and teamDistance sit
    /// on the fighter itself and need no such guard.
    /// </summary>
    private static bool IsByNumber(TargetOrder order) => order is TargetOrder.Highest or TargetOrder.Lowest
        or TargetOrder.HighestRatio or TargetOrder.HighestRoundedRatio or TargetOrder.LowestRatio or TargetOrder.HighestLevel or TargetOrder.LowestLevel;

    /// <summary>
    /// Where b stands before a, the largest comes first. LowestLevel has no arm of its own and ends
    /// in the last one.
    /// </summary>
    private readonly int CompareKnown(Fighter a, Fighter b, TargetOrder order) => order switch
    {
        TargetOrder.Nearest => SkillData.m_CompareToDis(a, b, origin, 0),
        TargetOrder.Farthest => SkillData.m_CompareToDis(a, b, origin, 1),
        TargetOrder.Highest => OrByDistance(b.Data[rule.Prop].CompareTo(a.Data[rule.Prop]), a, b),
        TargetOrder.Lowest => OrByDistance(a.Data[rule.Prop].CompareTo(b.Data[rule.Prop]), a, b),
        TargetOrder.MostMp => OrByDistance(b.Mp.CompareTo(a.Mp), a, b),
        TargetOrder.LeastMp => OrByDistance(a.Mp.CompareTo(b.Mp), a, b),
        TargetOrder.MostAhead => OrByDistance(b.teamDistance.CompareTo(a.teamDistance), a, b),
        TargetOrder.LeastAhead => OrByDistance(a.teamDistance.CompareTo(b.teamDistance), a, b),
        TargetOrder.HighestRatio => OrByDistance(CompareTolerant(RatioOf(b), RatioOf(a)), a, b),
        TargetOrder.HighestRoundedRatio => OrByDistance(CompareTolerant(BattleScene.Fixed(RatioOf(b)), BattleScene.Fixed(RatioOf(a))), a, b),
        TargetOrder.LowestRatio => OrByDistance(CompareTolerant(RatioOf(a), RatioOf(b)), a, b),
        TargetOrder.HighestLevel => OrByDistance(b.Data.Lv.CompareTo(a.Data.Lv), a, b),
        _ => OrByDistance(a.Data.Lv.CompareTo(b.Data.Lv), a, b),
    };

    /// <summary>
    /// Distance is asked only on a tie, since that comparison can draw a random number.
    /// </summary>
    private readonly int OrByDistance(int comparison, Fighter a, Fighter b) =>
        comparison != 0 ? comparison : SkillData.m_CompareToDis(a, b, origin, 0);

    /// <summary>
    /// The cast makes this a floating-point division: 1 of 4 gives 0.25, and a MaxHp of zero gives
    /// infinity or NaN instead of an exception.
    /// </summary>
    private static double RatioOf(Fighter fighter) => (double)fighter.Data[EFightProp.Hp] / fighter.Data[EFightProp.MaxHp];

    /// <summary>
    /// Ratios that EqualDouble takes as equal count as a tie, so distance decides.
    /// </summary>
    private static int CompareTolerant(double a, double b) => BattleUtils.EqualDouble(a, b) ? 0 : BattleUtils.Less(a, b) ? -1 : 1;
}
