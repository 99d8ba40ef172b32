public static partial class BattlePBUtils
{
    private const uint TryPlayFight = (uint)BattleDef.EBattleType.TryPlay;

    /// <summary>Scripts give a try-play hero's rates as fractions; the battle counts in ten-thousandths.</summary>
    private const long TryPlayScale = 10000;

    /// <summary>
    /// Null for no table; otherwise a missing key takes the default beside it, so a partial table
    /// still gives a whole message. The default also sets the type TryGet converts to: 0u asks for
    /// uint, 0ul for ulong, so the suffix must match the field. A value that cannot be converted
    /// throws InvalidCastException.
    /// </summary>
    public static i_fight_arg? GetFightArgFromLuaTable(IScriptTable? table)
    {
        if (table == null) return null;

        var arg = new i_fight_arg
        {
            sid = TryGet(table, "sid", 0u),
            fight_type = TryGet(table, "fight_type", 0u),
            seed = TryGet(table, "seed", 0u),
            auto = TryGet(table, "auto", false),
            fight_cmd = TryGet<byte[]?>(table, "fight_cmd", null),
            md5 = TryGet(table, "md5", ""),
            frame = TryGet(table, "frame", 0u),
            spiritual_power = TryGet(table, "spiritual_power", 0u),
            atk_uid = TryGet(table, "atk_uid", 0ul),
            def_uid = TryGet(table, "def_uid", 0ul),
        };
        // A missing list gives null all the way through, and TryAddRange then leaves the message's
        // own list empty. False means that rates are taken as they stand, without scaling.
        TryAddRange(arg.attacker_team, GetFightTeamFromLuaTable(Sub(table, "attacker_team"), false));
        TryAddRange(arg.defender_team, GetFightTeamFromLuaTable(Sub(table, "defender_team"), false));
        TryAddRange(arg.scene_buffs, AsList<uint>(Sub(table, "scene_buffs")));
        TryAddRange(arg.cards, GetFightCardsFromLuaTable(Sub(table, "cards")));
        TryAddRange(arg.defender_cards, GetFightCardsFromLuaTable(Sub(table, "defender_cards")));
        return arg;
    }

    /// <summary>The argument of a battle in which the player tries a hero out; only the attackers are read.</summary>
    public static i_fight_arg GetTryPlayFightArgFromLuaTable(uint sid, IScriptTable? table)
    {
        // The seed is the sid, so trying out the same sid starts from the same seed each time.
        var arg = new i_fight_arg { sid = sid, fight_type = TryPlayFight, seed = sid, auto = true };
        // No table gives an argument without teams here, not null as in GetFightArgFromLuaTable.
        TryAddRange(arg.attacker_team, GetFightTeamFromLuaTable(table == null ? null : Sub(table, "attacker_team"), true));
        foreach (var team in arg.attacker_team)
        {
            foreach (var fighter in team.fights)
            {
                // This has to follow the reading of the teams, which fills both fields from the
                // table: whatever monster_sid and uid the script gave is overwritten here.
                fighter.monster_sid = fighter.sid;
                fighter.uid = 0;
            }
        }
        return arg;
    }

    /// <summary>
    /// Null for no table, an empty array for an empty one. Teams keep the order of the table, and
    /// each entry must itself be a table or As throws. isTryPlay is only passed on, down to the
    /// attributes.
    /// </summary>
    public static i_fight_team[]? GetFightTeamFromLuaTable(IScriptTable? table, bool isTryPlay) => AsList(table, entry =>
    {
        var team = new i_fight_team
        {
            power = TryGet(entry, "power", 0u),
            lv = TryGet(entry, "lv", 0u),
            name = TryGet(entry, "name", ""),
            team_num = TryGet(entry, "team_num", 0u),
            fighter_type = TryGet(entry, "fighter_type", 0u),
            stone_av_lv = TryGet(entry, "stone_av_lv", 0u),
        };
        TryAddRange(team.fights, GetFightsFromLuaTable(Sub(entry, "fights"), isTryPlay));
        TryAddRange(team.open_buffs, AsList<ulong>(Sub(entry, "open_buffs")));
        TryAddRange(team.team_skill, AsList<ulong>(Sub(entry, "team_skill")));
        TryAddRange(team.combine_skill, AsList<ulong>(Sub(entry, "combine_skill")));
        TryAddRange(team.expression, AsList<uint>(Sub(entry, "expression")));
        TryAddRange(team.pet_skill, AsList<uint>(Sub(entry, "pet_skill")));
        return team;
    })?.ToArray();

    /// <summary>
    /// A fighter's index is read from its entry and does not follow from its place in the list.
    /// Without an "attrs" table attrs stays null, which is not the same as a message with nothing
    /// set.
    /// </summary>
    public static i_fight_fighter[]? GetFightsFromLuaTable(IScriptTable? table, bool isTryPlay) => AsList(table, entry =>
    {
        var fighter = new i_fight_fighter
        {
            index = TryGet(entry, "index", 0u),
            sid = TryGet(entry, "sid", 0u),
            uid = TryGet(entry, "uid", 0ul),
            lv = TryGet(entry, "lv", 0u),
            order = TryGet(entry, "order", 0u),
            attrs = GetFightAttrFromLuaTable(Sub(entry, "attrs"), isTryPlay),
            star = TryGet(entry, "star", 0u),
            soul_state = TryGet(entry, "soul_state", 0u),
            soul_chain_lv = TryGet(entry, "soul_chain_lv", 0u),
            monster_sid = TryGet(entry, "monster_sid", 0u),
            skin_id = TryGet(entry, "skin_id", 0u),
        };
        TryAddRange(fighter.skills, AsList<ulong>(Sub(entry, "skills")));
        TryAddRange(fighter.buff, AsList<ulong>(Sub(entry, "buff")));
        return fighter;
    })?.ToArray();

    /// <summary>
    /// Null for no table. A card that lacks hp or mp gets 0 for it.
    /// </summary>
    public static i_fight_card[]? GetFightCardsFromLuaTable(IScriptTable? table) => AsList(table, entry => new i_fight_card
    {
        uid = TryGet(entry, "uid", 0ul),
        hp = TryGet(entry, "hp", 0u),
        mp = TryGet(entry, "mp", 0u),
    })?.ToArray();

    /// <summary>Attributes pass through single precision and are cut, not rounded.</summary>
    public static i_fight_attr? GetFightAttrFromLuaTable(IScriptTable? table, bool isTryPlay)
    {
        if (table == null) return null;

        var attr = new i_fight_attr();
        // Only the entries found in Rates are multiplied by this: in a try-play 0.25 becomes 2500,
        // while a plain value of 120 stays 120.
        float scale = isTryPlay ? TryPlayScale : 1;
        foreach (var entry in table.Entries)
        {
            // Entries with a number for a key are passed over, and so are names found in neither
            // Plain nor Rates; neither raises an error.
            if (entry.Key is not string key) continue;
            // Plain is asked first, so a name listed in both would go unscaled. Bits cuts towards
            // zero: 12.9 is stored as 12, and -3.7 as the 64-bit pattern of -3.
            if (FightAttributes.Plain.TryGetValue(key, out var set)) set(attr, Bits(Single(entry.Value)));
            else if (FightAttributes.Rates.TryGetValue(key, out set)) set(attr, Bits(scale * Single(entry.Value)));
        }
        return attr;
    }

    /// <summary>
    /// Null when the key is missing, which the list readers and GetFightAttrFromLuaTable take as
    /// "nothing there". A value that is present but no table throws.
    /// </summary>
    private static IScriptTable? Sub(IScriptTable table, string key) => TryGet<IScriptTable?>(table, key, null);

    /// <summary>
    /// A boxed double can only be unboxed as double, hence the two casts. Any value other than a
    /// long or a double fails here. Single precision holds whole numbers exactly up to 16777216;
    /// 16777217 comes out as 16777216.
    /// </summary>
    private static float Single(object value) => value is long number ? number : (float)(double)value;

    /// <summary>A negative number keeps its bit pattern, so that it reads back as itself.</summary>
    private static ulong Bits(float value) => value < 0 ? (ulong)(long)value : (ulong)value;
}
