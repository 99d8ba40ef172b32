using Game.Tests.Script;
using Scripting;

namespace Game.Tests.Battle;

/// <summary>Scripts describe fights in tables.</summary>
public sealed class FightTableTests : IDisposable
{
    private const string Fight = """
        return { sid = 3001, fight_type = 2, seed = 7, auto = true, fight_cmd = "\0\200\10", atk_uid = 5000000000, scene_buffs = { 11, 12 }, cards = { { uid = 3, hp = 40, mp = 50 } },
          attacker_team = { { name = "Moths", lv = 3, open_buffs = { 21 }, team_skill = { 31, 32 }, fights = {
            { uid = 9, sid = 1010, monster_sid = 2010, index = 2, star = 4, skills = { 41, 42 }, attrs = { max_hp = 120, cri_rate = RATE } } } } },
          defender_team = { { fights = {} }, { fights = { { sid = 2020 } } } } }
        """;

    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryValueOfATableReachesTheFight()
    {
        using var table = Read("2500");
        var fight = BattleManager.GetArgData(table);
        Assert.Equal((3001u, 2u, 7u, true, 5000000000ul), (fight.sid, fight.fight_type, fight.seed, fight.auto, fight.atk_uid));
        Assert.Equal([0, 200, 10], fight.fight_cmd);
        Assert.Equal([11, 12], fight.scene_buffs);
        Assert.Equal((3ul, 40u, 50u), fight.cards is [var card] ? (card.uid, card.hp, card.mp) : default);
        var team = Assert.Single(fight.attacker_team);
        Assert.Equal(("Moths", 3u, 21u, 32u), (team.name, team.lv, team.open_buffs[0], team.team_skill[1]));
        var hero = Assert.Single(team.fights);
        Assert.Equal((9ul, 1010u, 2010u, 2u, 4u, 42u, 120ul, 2500ul), (hero.uid, hero.sid, hero.monster_sid, hero.index, hero.star, hero.skills[1], hero.attrs!.max_hp, hero.attrs.cri_rate));
        Assert.Equal([0, 1], fight.defender_team.Select(wave => wave.fights.Count));
    }

    /// <summary>It is its own monster, nobody's card, and its rates are fractions.</summary>
    [Fact]
    public void AHeroToTryOutComesFromItsRow()
    {
        using var table = Read("0.25");
        var fight = BattleManager.GetTryPlayArgData(3005, table);
        var hero = fight.attacker_team[0].fights[0];
        Assert.Equal((3005u, 3005u, 0, 0ul, 1010u, 120ul, 2500ul), (fight.sid, fight.seed, fight.defender_team.Count, hero.uid, hero.monster_sid, hero.attrs!.max_hp, hero.attrs.cri_rate));
    }

    private LuaTable Read(string rate) => (LuaTable)world.Host.GetLuaEnv()!.Run(Fight.Replace("RATE", rate), "fight")[0]!;
}
