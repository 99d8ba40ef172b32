namespace Battle.Tests.Harness;

/// <summary>Small fight arguments, and worlds made from them.</summary>
public static class Fights
{
    /// <summary>A team of monsters by position, 0 for an empty one. They stand still: monster 1 has no skills.</summary>
    public static i_fight_team Team(params uint[] monsters)
    {
        TestTables.Load();
        var team = new i_fight_team { team_num = 1 };
        for (var i = 0; i < monsters.Length; i++)
        {
            if (monsters[i] != 0)
                team.fights.Add(new i_fight_fighter { sid = monsters[i], index = (uint)i + 1, uid = (ulong)i + 1, lv = 1, attrs = Attributes() });
        }
        return team;
    }

    public static i_fight_attr Attributes() => new() { atk = 100, def = 100, bre = 100, max_hp = 1000, hit_rate = 10000, speed = 4, power = 100 };

    public static i_fight_arg Of(uint stage, i_fight_team[] attackers, i_fight_team[]? defenders = null, uint type = 19, uint seed = 1)
    {
        var arg = new i_fight_arg { sid = stage, seed = seed, fight_type = type };
        AddNumbered(arg.attacker_team, attackers);
        AddNumbered(arg.defender_team, defenders ?? []);
        return arg;
    }

    /// <summary>A battle of idle fighters that has been started.</summary>
    public static BattleScene Started(i_fight_arg arg)
    {
        TestTables.Load();
        var scene = HeadlessBattle.Create(arg);
        HeadlessBattle.Start(scene);
        return scene;
    }

    public static BattleScene RunFrames(this BattleScene scene, int frames)
    {
        for (var i = 0; i < frames; i++) scene.OnUpdate();
        return scene;
    }

    private static void AddNumbered(List<i_fight_team> list, i_fight_team[] teams)
    {
        for (var i = 0; i < teams.Length; i++)
        {
            teams[i].team_num = (uint)i + 1;
            list.Add(teams[i]);
        }
    }
}
