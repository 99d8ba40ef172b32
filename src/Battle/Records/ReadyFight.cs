/*
 * Turns JSON into a complete i_fight_arg. Parse wraps the document in a JsonTable, which lets
 * BattlePBUtils read it like a script table; Complete then fills the gaps of both sides, and
 * ParseOrder rebuilds the commands. Row reads the shared ConfigManager, so the tables must be
 * imported before Parse runs. A fighter without a monster_cfg row or an order of an unknown kind
 * ends the call with an InvalidDataException.
 */
using System.Text.Json;

/// <summary>
/// Reads a fight argument that is written as JSON, with the names of the message's fields. What a fighter leaves out comes
/// from its monster's rows, and "orders" holds a player's commands in their text form.
/// </summary>
public static class ReadyFight
{
    private const ulong FirstUid = 1000;

    public static i_fight_arg Parse(string json)
    {
        // JsonTable reads lazily from this document, so its entries can be walked only until Parse
        // returns.
        using var document = JsonDocument.Parse(json);
        var arg = BattlePBUtils.GetFightArgFromLuaTable(new JsonTable(document.RootElement))!; // the table is there
        Complete(arg.attacker_team, FirstUid);
        Complete(arg.defender_team, 2 * FirstUid);
        if (document.RootElement.TryGetProperty("orders", out var orders))
            arg.fight_cmd = BattleCommand.Record([.. orders.EnumerateArray().Select(order => ParseOrder(order.GetString() ?? ""))]);
        return arg;
    }

    private static void Complete(List<i_fight_team> teams, ulong uid)
    {
        for (var i = 0; i < teams.Count; i++)
        {
            if (teams[i].team_num == 0) teams[i].team_num = (uint)(i + 1);
            // The count runs on through all teams of a side and rises before use: attackers get
            // 1001, 1002 and so on, defenders start at 2001. A fighter with its own uid still uses
            // up a number.
            foreach (var fighter in teams[i].fights) Complete(fighter, ++uid);
        }
    }

    private static void Complete(i_fight_fighter fighter, ulong uid)
    {
        // Zero counts as left out here and below; monster_sid wins over sid.
        var id = fighter.monster_sid != 0 ? fighter.monster_sid : fighter.sid;
        if (Row<monster_cfg>(id) is not { } row)
            throw new InvalidDataException($"a ready fight names fighter {id}, which monster_cfg lacks");

        fighter.monster_sid = id;
        fighter.uid = fighter.uid != 0 ? fighter.uid : uid;
        fighter.lv = fighter.lv != 0 ? fighter.lv : (uint)row.Level;
        fighter.star = fighter.star != 0 ? fighter.star : (uint)row.Stars;
        // Given attributes are kept whole: a field missing among them isn't filled from the rows.
        fighter.attrs ??= AttributesOf(row);
        if (fighter.skills.Count == 0)
            fighter.skills.AddRange(Array.ConvertAll(Row<monster_skill_cfg>(row.Skill_id)?.Skills ?? [], skill => (ulong)skill));
    }

    private static i_fight_attr AttributesOf(monster_cfg row)
    {
        if (Row<monster_base_cfg>(row.MonsterID) is not { } kind || Row<monster_level_cfg>(row.Level) is not { } level || Row<monster_rate_cfg>(row.rate) is not { } grade)
            throw new InvalidDataException($"fighter {row.id} lacks its base, level or rate row");

        return new i_fight_attr
        {
            power = Scaled(level.Power, kind.Power, grade.Power),
            max_hp = Scaled(level.max_hp, kind.max_hp, grade.max_hp),
            atk = Scaled(level.atk, kind.atk, grade.atk),
            def = Scaled(level.def, kind.def, grade.def),
            bre = Scaled(level.bre, kind.bre, grade.bre),
            hit_rate = (ulong)(level.hit_rate + kind.hit_rate),
            avd_rate = (ulong)(level.avd_rate + kind.avd_rate),
            cri_rate = (ulong)(level.cri_rate + kind.cri_rate),
            cri_r_rate = (ulong)(level.cri_r_rate + kind.cri_r_rate),
            cri_dmg = (ulong)(level.cri_dmg + kind.cri_dmg),
            cri_dmg_r = (ulong)(level.cri_dmg_r + kind.cri_dmg_r),
            dmg_inc = (ulong)(level.dmg_inc + kind.dmg_inc),
            psy_d_r = WithSignDigit(level.psy_d_r + kind.psy_d_r),
            mag_d_r = WithSignDigit(level.mag_d_r + kind.mag_d_r),
            speed = (ulong)kind.Speed,
        };
    }

    /// <summary>
    /// Kind and grade count in ten-thousandths: level 1000, kind 12000 and grade 5000 give 1000 *
    /// 1.2 * 0.5 = 600.
    /// </summary>
    private static ulong Scaled(long level, long kind, long grade) => (ulong)BattleScene.Round(level * kind * 0.0001 * grade * 0.0001);

    /// <summary>Reductions carry their sign in the last digit.</summary>
    private static ulong WithSignDigit(long value) => (ulong)(Math.Abs(value) * 10 + (value < 0 ? 1 : 0));

    private static T? Row<T>(long id) where T : Config => ConfigManager.Instance.GetConfigFromDic<T>(id);

    private static BattleCommandHandler ParseOrder(string text)
    {
        // The form is name&frame%args: "UseSkillCmd&30%x" splits into UseSkillCmd, 30 and x.
        // Without a % the arguments are empty, and the head needs exactly one &.
        var (head, args) = text.Split('%') is [var first, var rest] ? (first, rest) : (text, "");
        if (head.Split('&') is not [var name, var frame]) throw new InvalidDataException($"\"{text}\" is no order");

        BattleCommandHandler order = name switch
        {
            nameof(SetAutoSkillCmd) => new SetAutoSkillCmd(),
            nameof(SetAutoGhostSkillCmd) => new SetAutoGhostSkillCmd(),
            nameof(UseSkillCmd) => new UseSkillCmd(),
            _ => throw new InvalidDataException($"\"{name}\" is no order of a player"),
        };
        order.UnSerialize(args);
        order.SetFrame(QVUtils.ToLong(frame));
        return order;
    }

    private sealed class JsonTable(JsonElement element) : IScriptTable
    {
        /// <summary>
        /// Array items get the keys 1, 2, 3 as long, the way script tables count, not from 0.
        /// </summary>
        public IEnumerable<KeyValuePair<object, object>> Entries => element.ValueKind == JsonValueKind.Array
            ? element.EnumerateArray().Select((item, i) => new KeyValuePair<object, object>(i + 1L, ValueOf(item)))
            : element.EnumerateObject().Select(item => new KeyValuePair<object, object>(item.Name, ValueOf(item.Value)));

        public bool ContainsKey(string key) => element.ValueKind == JsonValueKind.Object && element.TryGetProperty(key, out _);

        /// <summary>
        /// Throws on an absent key, so ask ContainsKey first.
        /// </summary>
        public object? Get(string key) => ValueOf(element.GetProperty(key));

        public byte[]? GetBytes(string key) => element.GetProperty(key).GetBytesFromBase64();

        private static object ValueOf(JsonElement item) => item.ValueKind switch
        {
            JsonValueKind.Number => item.TryGetInt64(out var whole) ? (object)whole : item.GetDouble(),
            JsonValueKind.String => item.GetString() ?? "",
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            _ => new JsonTable(item),
        };
    }
}
