/*
 * Checks that a fight argument keeps its meaning whether it comes from JSON, from bytes or from a
 * script's table. The first test plays the parsed fight and its copy frame by frame, and the
 * second reads single fields. ScriptTable stands in for a table of the script.
 */
namespace Battle.Tests.Records;

public sealed class FightArgTests
{
    /// <summary>
    /// The uid is 2^53 + 1, the first whole number that a double cannot hold, so reading it as a
    /// double would change it. A negative speed and an unknown attribute must get through as well.
    /// </summary>
    private const string Fight = """
        {
          "sid": 900, "seed": 3, "fight_type": 19,
          "attacker_team": [{ "fights": [{ "sid": 10, "index": 1, "uid": 9007199254740993 }, { "sid": 10, "index": 2 }], "combine_skill": [12] }],
          "defender_team": [{ "fights": [{ "sid": 10, "index": 5, "attrs": { "atk": 5, "max_hp": 900, "hit_rate": 10000, "speed": -5, "unknown": 1 } }] }]
        }
        """;

    [Fact]
    public void A_table_and_its_bytes_give_the_same_battle()
    {
        TestTables.Load();
        var arg = ReadyFight.Parse(Fight);
        Assert.Equal((1ul << 53) + 1, arg.attacker_team[0].fights[0].uid);
        Assert.Equal(-5, (long)arg.defender_team[0].fights[0].attrs!.speed);

        var copy = ProtoUtils.Deserialize<i_fight_arg>(ProtoUtils.Serialize(arg));
        Runs.AreSame(Runs.Frames(Fights.Started(arg)), Runs.Frames(Fights.Started(copy)));
    }

    [Fact]
    public void A_tried_hero_has_its_rates_as_fractions()
    {
        // A rate of 0.15 becomes 1500 ten-thousandths. The hit points of 2^24 + 1 come out as
        // 2^24, as a float rounds them. The sid goes to monster_sid, the uid is dropped, and the
        // stage id also serves as the seed.
        var table = new ScriptTable
        {
            ["attacker_team"] = ScriptTable.List(new ScriptTable
            {
                ["fights"] = ScriptTable.List(new ScriptTable { ["sid"] = 1L, ["uid"] = 8L, ["attrs"] = new ScriptTable { ["cri_rate"] = 0.15, ["max_hp"] = 16777217L } }),
            }),
        };
        var arg = BattlePBUtils.GetTryPlayFightArgFromLuaTable(905, table);
        var hero = arg.attacker_team[0].fights[0];
        Assert.Equal((905u, 15u, 905u, true), (arg.sid, arg.fight_type, arg.seed, arg.auto));
        Assert.Equal((1u, 0ul, 1500ul, 16777216ul), (hero.monster_sid, hero.uid, hero.attrs!.cri_rate, hero.attrs.max_hp));
    }

    private sealed class ScriptTable : Dictionary<object, object>, IScriptTable
    {
        public IEnumerable<KeyValuePair<object, object>> Entries => this;

        /// <summary>
        /// Keys are longs that start at 1, as in a Lua list.
        /// </summary>
        public static ScriptTable List(params object[] items)
        {
            var list = new ScriptTable();
            for (var i = 0; i < items.Length; i++) list.Add(i + 1L, items[i]);
            return list;
        }

        public bool ContainsKey(string key) => base.ContainsKey(key);

        public object? Get(string key) => this[key];

        public byte[]? GetBytes(string key) => (byte[])this[key];
    }
}
