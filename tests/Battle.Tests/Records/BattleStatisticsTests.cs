/*
 * Checks which row of the statistics an event is added to. Raise sends a Deed through the battle's
 * own events, as if a fight had caused it, and the tests then read the reports of bout 1.
 */
namespace Battle.Tests.Records;

public sealed class BattleStatisticsTests
{
    private readonly BattleScene scene;
    private readonly Fighter fighter;

    public BattleStatisticsTests()
    {
        var team = Fights.Team(1);
        team.combine_skill.Add(12);
        scene = Fights.Started(Fights.Of(900, [team]));
        fighter = scene.Battle.Attackers!.ArrayAll![0];
    }

    private BattleStatistics Statistics => scene.Statistics!;

    [Fact]
    public void What_a_summon_does_counts_for_its_author()
    {
        var summon = scene.CreateSceneObject<Fighter>();
        (summon.UnitType, summon.Author, summon.Summoner) = (EUnitType.Summon, fighter, fighter);
        // The 70 go to the author's row and to the attackers' sum. The damage that the summon
        // takes and the healing of a fighter by itself add nothing to the numbers checked below.
        Raise(EStatisticsEvent.DmgOut, 70, summon, null, null);
        Raise(EStatisticsEvent.DmgInReal, 30, null, summon, null);
        Raise(EStatisticsEvent.ShowHpRecover, 50, fighter, fighter, null);
        Assert.Equal(70, RowOf(fighter)[(int)EStatisticsFighter.DmgOut]);
        Assert.Equal(70, Statistics.GetAtkDmgOut());
        Assert.Equal(0, Statistics.GetDefDmgIn());
        Assert.Equal(0, RowOf(fighter)[(int)EStatisticsFighter.HpRecover]);
    }

    [Fact]
    public void A_joint_skill_has_a_row_of_its_own()
    {
        var joint = new SkillData(121, 1, 12, ETeamType.Attacker);
        Raise(EStatisticsEvent.DmgOut, 40, fighter, null, joint);
        Raise(EStatisticsEvent.DmgOut, 2, fighter, null, null);
        Assert.Equal(40, Statistics.GetGhostSkillReport()[1][ETeamType.Attacker][12][(int)EStatisticsFighter.DmgOut]);
        // The joint skill's 40 count in its own row and again for the fighter, and the plain hit
        // adds 2: 40 + 40 + 2 = 82.
        Assert.Equal([82ul], Statistics.GetAllDmgOut());
    }

    private long[] RowOf(Fighter fighter) => Statistics.GetReport()[1][fighter];

    private void Raise(EStatisticsEvent key, long amount, Fighter? source, Fighter? target, SkillData? skill) =>
        scene.Battle.DispatchEvent(key, new Deed(amount, source, target, skill));
}
