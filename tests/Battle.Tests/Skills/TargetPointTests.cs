namespace Battle.Tests.Skills;

/// <summary>Skills that aim at a place mark it with a fighter from the pool.</summary>
public sealed class TargetPointTests
{
    /// <summary>One side points the other at places; the other one watches the hit points of its enemies.</summary>
    [Fact]
    public void A_point_can_be_an_enemy_but_no_condition_counts_it()
    {
        var scene = Fights.Started(Fights.Of(901, [Team(2, 401)], [Team(2, 402)]));
        var (pointedAt, answers) = (0, 0);
        foreach (var fighter in scene.Battle.Defenders!.ArrayAll!) fighter.AddEvent(ESceneObjectViewEvent.DoPassiveBehavior, _ => answers++);
        while (!scene.Battle.BattleOver)
        {
            scene.OnUpdate();
            foreach (var fighter in scene.Battle.Defenders.ArrayAll!)
            {
                if (fighter.Enemy is not { TeamType: ETeamType.Point } point) continue;
                pointedAt++;
                Assert.True(scene.Pool.IsContains(point));
            }
        }
        Assert.NotEqual(0, pointedAt);
        Assert.NotEqual(0, answers);
    }

    [Fact]
    public void A_skill_that_waits_keeps_only_its_latest_points()
    {
        var scene = Fights.Started(Fights.Of(900, [Team(5, 411)], [Team(5, 411)])).RunFrames(300);
        var fighters = (Fighter[])[.. scene.Battle.Attackers!.ArrayAll!, .. scene.Battle.Defenders!.ArrayAll!];
        Assert.All(fighters, fighter => Assert.Single(fighter.Data.FindSkill(412)!.lstVirtualFighter));
        Assert.Equal(fighters.Length, scene.Pool.Used.OfType<Fighter>().Count());
    }

    private static i_fight_team Team(int count, ulong card)
    {
        var team = Fights.Team([.. Enumerable.Repeat(1u, count)]);
        foreach (var fighter in team.fights) fighter.skills.Add(card);
        return team;
    }
}
