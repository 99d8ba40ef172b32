/*
 * Works out a team's average properties and the skills its cards earn, counting present and
 * waiting fighters together. InitFormation counts the cards by element, takes the rows those
 * counts satisfy, drops all but one element formation and gives the skills of the rest to the
 * side's own fighter. The fighters and that fighter must therefore exist before
 * InitAvgAndFormation is called. Results are stored under the team number passed in.
 */
using static BattleDef;

// Cards that match bring the side skills: the best formation of elements, and every God formation.
public sealed partial class TeamData
{
    private const long ElementFormation = 1;
    private const long GodFormation = 2;
    /// <summary>
    /// Element values index the counts directly, so each one except Ignore has to be below this.
    /// </summary>
    private const int Elements = 7;

    public void InitAvgAndFormation(int teamNum)
    {
        InitAvg(teamNum);
        InitFormation(teamNum);
    }

    private void InitAvg(int teamNum)
    {
        // Leaves no entry, and GetAvgData then answers 0.
        if (ArrayAll == null) return;

        var averages = new long[(int)ETeamAvgProp.MaxCount];
        var all = WithWaiting(ArrayAll);
        foreach (var fighter in all)
        {
            averages[(int)ETeamAvgProp.MaxHp] += fighter.Data[EFightProp.MaxHp];
            averages[(int)ETeamAvgProp.Atk] += fighter.Data[EFightProp.Atk];
            averages[(int)ETeamAvgProp.Def] += fighter.Data[EFightProp.Def];
            averages[(int)ETeamAvgProp.Bre] += fighter.Data[EFightProp.Bre];
        }
        // Whole division drops the rest: 302 over three fighters gives 100. Without fighters the
        // sums stay 0 and nothing is divided.
        for (var i = 0; i < averages.Length && all.Count > 0; i++) averages[i] /= all.Count;
        AvgData[teamNum] = averages;
    }

    private void InitFormation(int teamNum)
    {
        // Written first, so that the early return below leaves 0 for no formation.
        ArrayEleID[teamNum] = ArrayGoldID[teamNum] = 0;
        if (Scene.IsNoFormationBattle() || ArrayAll == null || !IsValidTeamFighters || WithWaiting(ArrayAll) is not { Count: > 0 } all)
            return;

        var rows = Qualifying(CountElements(all));
        // The rows come sorted by level, so the first match is the highest. The God rows are
        // untouched by the removal that follows.
        var element = rows.Find(row => row.type_formation == ElementFormation)?.id ?? 0;
        if (element >= 1) rows.RemoveAll(row => row.type_formation == ElementFormation && row.id != element);

        var skills = new List<long>();
        foreach (var row in rows)
        {
            foreach (var id in row.attribute)
            {
                // A skill that several formations share is added once.
                if (!skills.Contains(id)) skills.Add(id);
            }
        }
        if (skills.Count > 0)
            ArrayTeamFight!.Data.AddSkills(skills.ToArray(), 0); // the side is valid
        ArrayEleID[teamNum] = element;
        // Records only the highest God formation, although the skills of each one were added
        // above.
        ArrayGoldID[teamNum] = rows.Find(row => row.type_formation == GodFormation)?.id ?? 0;
    }

    private List<Fighter> WithWaiting(Fighter[] present)
    {
        var all = new List<Fighter>(present);
        foreach (var waiting in AwaitFighters.Values) all.AddRange(waiting);
        return all;
    }

    /// <summary>The cards of each element; a card without one counts for none.</summary>
    private static long[] CountElements(List<Fighter> fighters)
    {
        var counts = new long[Elements];
        foreach (var fighter in fighters)
        {
            // A missing monster row, card id or card row ends as Ignore, which must not be used as
            // an index.
            var element = ConfigManager.Instance.GetConfigFromDic<card_cfg>(fighter.Data.Cfg?.CardID ?? 0)?.Elements ?? ECardElements.Ignore;
            if (element != ECardElements.Ignore) counts[(int)element]++;
        }
        return counts;
    }

    /// <summary>The formations that the cards make, the highest level first.</summary>
    private static List<formation_cfg> Qualifying(long[] counts)
    {
        var rows = new List<formation_cfg>();
        foreach (var row in ConfigManager.Instance.GetConfigDic<formation_cfg>() ?? [])
        {
            if (row != null && IsMade(row, counts)) rows.Add(row);
        }
        QVUtils.BubbleSort(rows, (a, b) => b.type_level.CompareTo(a.type_level));
        return rows;
    }

    /// <summary>
    /// The length of num_elements chooses the rule. One number needs that many cards of a single
    /// element, as the second demand of 0 is met by any other. Five numbers are not read: each of
    /// the five elements from Thd on needs at least one card.
    /// </summary>
    private static bool IsMade(formation_cfg row, long[] counts) => row.type_formation switch
    {
        ElementFormation => row.num_elements switch
        {
            [var one] => HasElements(counts, one, 0),
            [var one, var other] => HasElements(counts, one, other),
            { Length: 5 } => counts.AsSpan((int)ECardElements.Thd, 5).IndexOf(0) < 0,
            _ => false,
        },
        GodFormation => row.num_elements.Length > 0 && counts[(int)ECardElements.God] >= row.num_elements[0],
        _ => false,
    };

    /// <summary>Whether two different elements, God aside, have so many cards.</summary>
    private static bool HasElements(long[] counts, long one, long other)
    {
        // Both loops cover the whole range, so either element can meet either demand. For 3 and 2,
        // counts of 2 and 3 match, but five cards of one element do not.
        for (var i = (int)ECardElements.Thd; i < (int)ECardElements.God; i++)
        {
            for (var j = (int)ECardElements.Thd; j < (int)ECardElements.God; j++)
            {
                if (i != j && counts[i] >= one && counts[j] >= other) return true;
            }
        }
        return false;
    }
}
