/*
 * Turns the statistics of a fight into nested Lua tables for the scripts. Both entry points choose
 * the list of fixed heroes and pass it to CreateReport, which adds one table for each bout with
 * the fighters and the ghost and pet skills of both sides. Sequence and Put fill the tables and
 * dispose each child's handle once its parent holds it. The finished report is left open, because
 * the callers still add the result to it.
 */
using static BattleDef;
using FighterRows = System.Collections.Generic.Dictionary<int, System.Collections.Generic.Dictionary<Fighter, long[]>>;
using SideRows = System.Collections.Generic.Dictionary<BattleDef.ETeamType, System.Collections.Generic.Dictionary<ulong, long[]>>;

public partial class BattleStatisticsManager
{
    private const int TeamSize = 6;

    /// <summary>
    /// For these values of fight_type the stage's own attackers are looked up, so that heroes the
    /// stage provides can be flagged.
    /// </summary>
    private static readonly uint[] KindsWithFixedHeroes = [1, 4, 34];

    /// <summary>What everybody did in a fight, bout by bout.</summary>
    public LuaTable GetLuaReport(i_fight_arg fightArg, FighterRows fighters, Dictionary<int, SideRows> ghostSkills, Dictionary<int, SideRows> petSkills)
    {
        // Other kinds get six zeros, and since a sid must be above 0 to count, none of their
        // fighters is reported as fixed.
        var fixedSids = KindsWithFixedHeroes.Contains(fightArg.fight_type) ? DefaultAttackers(fightArg.sid) : new long[TeamSize];
        return CreateReport(fixedSids, fightArg.atk_uid, fightArg.def_uid, fighters, ghostSkills, petSkills);
    }

    /// <summary>
    /// A test battle has no players, so both uids are 0, and the stage's attackers are looked up
    /// whatever the type.
    /// </summary>
    public LuaTable GetTestBattleLuaReport(uint sid, FighterRows fighters, Dictionary<int, SideRows> ghostSkills, Dictionary<int, SideRows> petSkills) =>
        CreateReport(DefaultAttackers(sid), 0, 0, fighters, ghostSkills, petSkills);

    /// <summary>
    /// A missing row and a row without the list both end in zeros, so callers needn't check for
    /// null.
    /// </summary>
    private static long[] DefaultAttackers(uint sid) => ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(sid)?.DefaultAttackerSids ?? new long[TeamSize];

    private static LuaTable CreateReport(
        long[] fixedSids, ulong attacker, ulong defender, FighterRows fighters, Dictionary<int, SideRows> ghostSkills, Dictionary<int, SideRows> petSkills)
    {
        var report = NewTable();
        // Disposed when the method ends, after the report has taken it in; the report itself
        // passes to the caller, who must dispose it.
        using var infos = CreateFighterInfosTable(fixedSids, fighters, ghostSkills, petSkills);
        report.Set("FighterInfo", infos);
        report.Set("AtkUid", attacker);
        report.Set("DefUid", defender);
        return report;
    }

    private static LuaTable CreateFighterInfosTable(
        long[] fixedSids, FighterRows fighters, Dictionary<int, SideRows> ghostSkills, Dictionary<int, SideRows> petSkills)
    {
        var infos = NewTable();
        // The bouts of the fighters lead: skills recorded for a bout that has no fighter rows
        // don't appear, and a bout without skills gets empty tables.
        foreach (var (bout, rows) in fighters)
        {
            using var team = NewTable();
            team.Set("TeamIndex", bout);
            Put(team, "Attacker", Side(ETeamType.Attacker));
            Put(team, "Defender", Side(ETeamType.Defender));
            Put(team, "AtkCombineSkills", CreateSkillInfosTable(ghostSkills.GetValueOrDefault(bout), ETeamType.Attacker));
            Put(team, "DefCombineSkills", CreateSkillInfosTable(ghostSkills.GetValueOrDefault(bout), ETeamType.Defender));
            Put(team, "AtkPetSkills", CreateSkillInfosTable(petSkills.GetValueOrDefault(bout), ETeamType.Attacker));
            Put(team, "DefPetSkills", CreateSkillInfosTable(petSkills.GetValueOrDefault(bout), ETeamType.Defender));
            infos.Set(bout, team);

            // Picks one side out of the bout's mixed rows, in the order in which the dictionary
            // yields them.
            LuaTable Side(ETeamType side) => Sequence(rows.Where(row => row.Key.TeamType == side), row => CreateFighterTable(fixedSids, row.Key, row.Value));
        }
        return infos;
    }

    private static LuaTable CreateFighterTable(long[] fixedSids, Fighter fighter, long[] row)
    {
        // PosIndex counts from 1 and the array from 0.
        var place = fighter.PosIndex - 1;
        var info = NewTable();
        info.Set("Sid", row[(int)EStatisticsFighter.Sid]);
        info.Set("Uid", fighter.ServerUid);
        // The bounds are tested before the array is read. With five sids, PosIndex 6 gives place
        // 5, which isn't below 5, so the answer is false; PosIndex 0 gives -1 and is false too.
        info.Set("IsFixed", place >= 0 && place < Math.Min(TeamSize, fixedSids.Length) && fixedSids[place] > 0);
        info.Set("DmgOut", row[(int)EStatisticsFighter.DmgOut]);
        info.Set("DmgIn", row[(int)EStatisticsFighter.DmgInReal]);
        info.Set("HpRecover", row[(int)EStatisticsFighter.HpRecover]);
        info.Set("DmgOutReal", row[(int)EStatisticsFighter.DmgOutReal]);
        info.Set("CreateGuard", row[(int)EStatisticsFighter.CreateGuard]);
        info.Set("StarCount", row[(int)EStatisticsFighter.StarCount]);
        info.Set("Lv", row[(int)EStatisticsFighter.Lv]);
        info.Set("skin_id", row[(int)EStatisticsFighter.Skin]);
        info.Set("soul_state", fighter.SoulState);
        info.Set("soul_chain_lv", fighter.SoulChainLv);
        Put(info, "skills", Sequence(fighter.OrignSkills, static skill => skill));
        return info;
    }

    /// <summary>Empty when the side has no such skills in the bout; else its one entry is their list.</summary>
    private static LuaTable CreateSkillInfosTable(SideRows? sides, ETeamType side)
    {
        var infos = NewTable();
        // A side that is present but has no skills still gets entry 1, holding an empty list; only
        // an absent side leaves the outer table empty.
        if (sides?.GetValueOrDefault(side) is { } skills) Put(infos, 1, Sequence(skills, static skill => CreateSkillTable(skill.Key, skill.Value)));
        return infos;
    }

    private static LuaTable CreateSkillTable(ulong sid, long[] row)
    {
        var info = NewTable();
        info.Set("Sid", sid);
        info.Set("DmgOut", row[(int)EStatisticsFighter.DmgOut]);
        info.Set("HpRecover", row[(int)EStatisticsFighter.HpRecover]);
        info.Set("DmgOutReal", row[(int)EStatisticsFighter.DmgOutReal]);
        info.Set("CreateGuard", row[(int)EStatisticsFighter.CreateGuard]);
        return info;
    }

    /// <summary>
    /// Builds a Lua list, whose places count from 1: three items land at 1, 2 and 3. Values that
    /// are disposable, such as tables, are released after being stored; plain numbers fail the cast
    /// and are left alone.
    /// </summary>
    private static LuaTable Sequence<TItem, TValue>(IEnumerable<TItem> items, Func<TItem, TValue> make)
    {
        var table = NewTable();
        var place = 0;
        foreach (var item in items)
        {
            var value = make(item);
            table.Set(++place, value);
            (value as IDisposable)?.Dispose();
        }
        return table;
    }

    /// <summary>
    /// Takes over the value: it is disposed here even if Set throws, so the caller must not use it
    /// afterwards.
    /// </summary>
    private static void Put(LuaTable table, string key, LuaTable value)
    {
        using (value) table.Set(key, value);
    }

    private static void Put(LuaTable table, int key, LuaTable value)
    {
        using (value) table.Set(key, value);
    }

    private static LuaTable NewTable() => LuaManager.Instance.CreateNewTable();
}
