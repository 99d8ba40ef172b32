/*
 * Copies script tables into an i_fight_arg. GetArgData reads a complete fight, while
 * GetTryPlayArgData fills in a trial fight from its stage id and an attacker team. Both go through
 * AddTeams and ReadFighter, where isTryPlay decides how ids and attributes are read. ForEach and
 * AddNumbers dispose the nested tables they open; the table passed in stays with the caller.
 */
using static BattleDef;

// Fight arguments that no server sends: the scripts describe them in tables.
public sealed partial class BattleManager
{
    /// <summary>
    /// Scales rates written as fractions in try-play tables: 0.25 becomes 2500.
    /// </summary>
    private const float RateUnit = 10000;

    /// <summary>For trying heroes out on a stage.</summary>
    public static i_fight_arg GetTryPlayArgData(uint sid, LuaTable tb)
    {
        // The stage id is also the seed, so each trial on the same stage starts from the same
        // seed.
        var arg = new i_fight_arg { sid = sid, fight_type = (uint)EBattleType.TryPlay, seed = sid, auto = true };
        AddTeams(tb, "attacker_team", arg.attacker_team, isTryPlay: true);
        return arg;
    }

    public static i_fight_arg GetArgData(LuaTable tb)
    {
        var arg = new i_fight_arg
        {
            sid = tb.Get<uint>("sid"), fight_type = tb.Get<uint>("fight_type"), seed = tb.Get<uint>("seed"), auto = tb.Get<bool>("auto"),
            fight_cmd = tb.Get<byte[]>("fight_cmd"), frame = tb.Get<uint>("frame"), spiritual_power = tb.Get<uint>("spiritual_power"),
            atk_uid = tb.Get<ulong>("atk_uid"), def_uid = tb.Get<ulong>("def_uid"),
        };
        // Lists are appended to, and a missing key adds nothing, so lists that the scripts leave
        // out keep their contents.
        AddNumbers(tb, "scene_buffs", arg.scene_buffs);
        AddCards(tb, "cards", arg.cards);
        AddCards(tb, "defender_cards", arg.defender_cards);
        AddTeams(tb, "attacker_team", arg.attacker_team, isTryPlay: false);
        AddTeams(tb, "defender_team", arg.defender_team, isTryPlay: false);
        return arg;
    }

    private static void AddTeams(LuaTable table, string key, List<i_fight_team> into, bool isTryPlay) => ForEach(table, key, entry =>
    {
        var team = new i_fight_team
        {
            fighter_type = entry.Get<uint>("fighter_type"), lv = entry.Get<uint>("lv"), name = entry.Get<string>("name") ?? "", power = entry.Get<uint>("power"),
            team_num = entry.Get<uint>("team_num"), stone_av_lv = entry.Get<uint>("stone_av_lv"),
        };
        // The element type follows from the target list, so changing that list's type also changes
        // how the Lua values are read.
        AddNumbers(entry, "open_buffs", team.open_buffs);
        AddNumbers(entry, "team_skill", team.team_skill);
        AddNumbers(entry, "combine_skill", team.combine_skill);
        AddNumbers(entry, "expression", team.expression);
        ForEach(entry, "fights", fighter => team.fights.Add(ReadFighter(fighter, isTryPlay)));
        into.Add(team);
    });

    private static i_fight_fighter ReadFighter(LuaTable table, bool isTryPlay)
    {
        // In a try-play table "sid" fills both sid and monster_sid, and uid is 0. Otherwise uid
        // and monster_sid come from their own keys.
        var fighter = new i_fight_fighter
        {
            index = table.Get<uint>("index"), lv = table.Get<uint>("lv"), order = table.Get<uint>("order"), sid = table.Get<uint>("sid"), star = table.Get<uint>("star"),
            uid = isTryPlay ? 0 : table.Get<ulong>("uid"), monster_sid = table.Get<uint>(isTryPlay ? "sid" : "monster_sid"), skin_id = table.Get<uint>("skin_id"),
            soul_chain_lv = table.Get<uint>("soul_chain_lv"), soul_state = table.Get<uint>("soul_state"), attrs = new(),
        };
        AddNumbers(table, "skills", fighter.skills);
        using var values = table.Get<LuaTable>("attrs");
        // Without an "attrs" table the fighter keeps the fresh i_fight_attr, so attrs is not null.
        if (values is not null) ReadAttributes(values, fighter.attrs, isTryPlay);
        return fighter;
    }

    /// <summary>
    /// Try-play values are read as floats, rates are multiplied by RateUnit, and the fraction is
    /// cut off: a plain 1500.7 becomes 1500. Other fights are read as whole numbers without
    /// scaling, so their rates must already be in ten-thousandths.
    /// </summary>
    private static void ReadAttributes(LuaTable values, i_fight_attr attr, bool isTryPlay)
    {
        foreach (var (key, set) in FightAttributes.Plain.Concat(FightAttributes.Rates))
        {
            // An absent attribute is left at its default; a present zero is set.
            if (!values.Has(key)) continue;
            set(attr, isTryPlay ? (ulong)(long)(values.Get<float>(key) * (FightAttributes.Rates.ContainsKey(key) ? RateUnit : 1)) : values.Get<ulong>(key));
        }
    }

    private static void AddCards(LuaTable table, string key, List<i_fight_card> into) => ForEach(table, key, entry =>
        into.Add(new() { uid = entry.Get<ulong>("uid"), hp = entry.Get<uint>("hp"), mp = entry.Get<uint>("mp") }));

    private static void AddNumbers<T>(LuaTable table, string key, List<T> into)
    {
        using var numbers = table.Get<LuaTable>(key);
        // AddRange reads all items before the table is disposed at the end of the method.
        if (numbers is not null) into.AddRange(numbers.Items<T>().Select(static item => item.Value));
    }

    /// <summary>
    /// Each entry is disposed as soon as read returns, even if it throws, so read must copy what it
    /// needs and not keep the table. A missing key means no calls.
    /// </summary>
    private static void ForEach(LuaTable table, string key, Action<LuaTable> read)
    {
        using var entries = table.Get<LuaTable>(key);
        foreach (var (_, entry) in entries?.Items<LuaTable>() ?? [])
            using (entry) read(entry);
    }
}
