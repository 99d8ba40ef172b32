/*
 * Reads the rows that the listening part of the class fills, and adds up one slot of them by bout
 * or over the whole battle. The sums by bout go through SumByBout, those over the battle through
 * the two SumOf overloads; the public methods differ in which fighters they let in and whether
 * they add the card skills. Nothing here changes a count, but the three report getters hand out
 * live data. A fighter has one row for the whole battle, listed under the bout in which it was
 * made, so a sum by bout finds all his amounts there.
 */
using static BattleDef;
using SideRows = System.Collections.Generic.Dictionary<BattleDef.ETeamType, System.Collections.Generic.Dictionary<ulong, long[]>>;

public sealed partial class BattleStatistics
{
    /// <summary>The rows of every bout. They are the live ones: later events change them.</summary>
    public Dictionary<int, Dictionary<Fighter, long[]>> GetReport()
    {
        // The dictionaries are built anew on each call; only the arrays in them are shared with
        // the counting.
        var report = new Dictionary<int, Dictionary<Fighter, long[]>>();
        foreach (var (bout, fighters) in teamDic)
        {
            var rows = new Dictionary<Fighter, long[]>();
            foreach (var fighter in fighters)
            {
                if (fighterDic.TryGetValue(fighter, out var row)) rows[fighter] = row;
            }
            report.Add(bout, rows);
        }
        return report;
    }

    /// <summary>
    /// The dictionary itself, by bout, side and card sid. What a caller changes in it changes the
    /// counts, and Restart empties it under the caller's hands.
    /// </summary>
    public Dictionary<int, SideRows> GetGhostSkillReport() => AllGhostSkillDic;

    public Dictionary<int, SideRows> GetPetSkillReport() => AllPetSkillDic;

    /// <summary>A side's sum for each bout, with its joint and pet skills and its summons.</summary>
    public List<ulong> GetAllDmgOfType(ETeamType targetTeamType, EStatisticsFighter targetSFType) =>
        SumByBout(fighter => fighter.TeamType == targetTeamType, targetSFType, bout =>
            SumOf(AllGhostSkillDic.GetValueOrDefault(bout), targetTeamType, targetSFType)
            + SumOf(AllPetSkillDic.GetValueOrDefault(bout), targetTeamType, targetSFType));

    /// <summary>
    /// The first element is bout 1.
    /// </summary>
    public List<ulong> GetAllDmgOut() => GetAllDmgOfType(ETeamType.Attacker, EStatisticsFighter.DmgOut);

    public List<ulong> GetAllDmgOutReal() => GetAllDmgOfType(ETeamType.Attacker, EStatisticsFighter.DmgOutReal);

    /// <summary>
    /// Card skills add nothing here, but summons pass, as the test looks only at the side.
    /// </summary>
    public List<ulong> GetAtkDmgOutReal() => SumByBout(fighter => fighter.TeamType == ETeamType.Attacker, EStatisticsFighter.DmgOutReal, _ => 0);

    /// <summary>
    /// Damage taken is entered only in fighters' rows, so there is nothing to add from the card
    /// skills. A boss that was itself summoned is left out.
    /// </summary>
    public List<ulong> GetDefAllDmgInRealBoss() => SumByBout(
        fighter => fighter is { TeamType: ETeamType.Defender, UnitType: EUnitType.Boss, Summoner: null }, EStatisticsFighter.DmgInReal, _ => 0);

    /// <summary>A side's sum over the whole battle, with its joint and pet skills, without its summons.</summary>
    public long GeDmgOfType(ETeamType targetTeamType, EStatisticsFighter targetSFType)
    {
        // A summon's row holds the damage it has taken itself, so for DmgInReal this test really
        // leaves something out.
        var sum = SumOf(fighter => fighter.TeamType == targetTeamType && fighter.Summoner == null, targetSFType);
        foreach (var sides in AllGhostSkillDic.Values) sum += SumOf(sides, targetTeamType, targetSFType);
        foreach (var sides in AllPetSkillDic.Values) sum += SumOf(sides, targetTeamType, targetSFType);
        return sum;
    }

    public long GetAtkDmgOut() => GeDmgOfType(ETeamType.Attacker, EStatisticsFighter.DmgOut);

    /// <summary>
    /// The fighters of GetAtkDmgOut, but without the card skills' rows.
    /// </summary>
    public long GetAtkDmgOutRealNow() => SumOf(fighter => fighter is { TeamType: ETeamType.Attacker, Summoner: null }, EStatisticsFighter.DmgOutReal);

    /// <summary>
    /// Defending summons count here, unlike in GeDmgOfType.
    /// </summary>
    public long GetDefDmgIn() => SumOf(fighter => fighter.TeamType == ETeamType.Defender, EStatisticsFighter.DmgInReal);

    /// <summary>
    /// Relies on bouts being numbered from 1 without gaps: with bouts 1 and 2 the list has two
    /// sums, bout 1 at index 0. The direct lookup in fighterDic holds because AddRows enters a
    /// fighter in both collections together.
    /// </summary>
    private List<ulong> SumByBout(Predicate<Fighter> counts, EStatisticsFighter slot, Func<int, long> skills)
    {
        var sums = new List<ulong>();
        for (var bout = 1; bout <= teamDic.Count; bout++)
        {
            var sum = skills(bout);
            foreach (var fighter in teamDic.GetValueOrDefault(bout) ?? [])
            {
                if (counts(fighter)) sum += fighterDic[fighter][(int)slot];
            }
            sums.Add((ulong)sum);
        }
        return sums;
    }

    /// <summary>
    /// Each fighter has a single row, so going through fighterDic counts nobody twice, however many
    /// bouts he was in.
    /// </summary>
    private long SumOf(Predicate<Fighter> counts, EStatisticsFighter slot)
    {
        var sum = 0L;
        foreach (var (fighter, row) in fighterDic)
        {
            if (counts(fighter)) sum += row[(int)slot];
        }
        return sum;
    }

    /// <summary>
    /// Gives 0 when the bout has no rows or the side is missing.
    /// </summary>
    private static long SumOf(SideRows? sides, ETeamType teamType, EStatisticsFighter slot)
    {
        var sum = 0L;
        foreach (var row in sides?.GetValueOrDefault(teamType)?.Values ?? Enumerable.Empty<long[]>()) sum += row[(int)slot];
        return sum;
    }
}
