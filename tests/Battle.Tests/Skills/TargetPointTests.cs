/*
 * Checks the fighters of team Point that skills use to mark places. They come from the pool and
 * can be a fighter's enemy, but choices by power, hit points or level must leave them out, and old
 * ones must go back. Two tests play real fights to see this, and the last one calls the filter
 * directly.
 */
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
                // Only enemies that are points matter here. Such a point must still be in the
                // pool's hands, as one that was given back could be used for something else.
                if (fighter.Enemy is not { TeamType: ETeamType.Point } point) continue;
                pointedAt++;
                Assert.True(scene.Pool.IsContains(point));
            }
        }
        // Both counts must be above zero, or the fight would have passed without a point as enemy
        // or without a passive skill firing.
        Assert.NotEqual(0, pointedAt);
        Assert.NotEqual(0, answers);
    }

    [Fact]
    public void A_skill_that_waits_keeps_only_its_latest_points()
    {
        var scene = Fights.Started(Fights.Of(900, [Team(5, 411)], [Team(5, 411)])).RunFrames(300);
        var fighters = (Fighter[])[.. scene.Battle.Attackers!.ArrayAll!, .. scene.Battle.Defenders!.ArrayAll!];
        Assert.All(fighters, fighter => Assert.Single(fighter.Data.FindSkill(412)!.lstVirtualFighter));
        // Ten fighters keep one point each, but the pool has only ten fighters in use, so earlier
        // points are not piling up in it.
        Assert.Equal(fighters.Length, scene.Pool.Used.OfType<Fighter>().Count());
    }

    /// <summary>A cast that aimed at places hands them to its frames, which choose among them.</summary>
    [Theory]
    [InlineData(ETargetType.MaxPowerOfEnemy, ETargetType.MaxPowerOfUs)]
    [InlineData(ETargetType.MinHPOfEnemy, ETargetType.MinHPOfUs)]
    [InlineData(ETargetType.EnemyHpPersentHighest, ETargetType.WeHpPersentHighest)]
    [InlineData(ETargetType.EnemyHpPersentLowest, ETargetType.WeHpPersentLowest)]
    [InlineData(ETargetType.EnemyLvHighest, ETargetType.WeLvHighest)]
    [InlineData(ETargetType.EnemyLvLowest, ETargetType.WeLvLowest)]
    public void A_choice_by_a_number_passes_over_points(ETargetType enemy, ETargetType we)
    {
        var arena = new Arena(1, 1);
        var skill = new SkillData(10, 1, 0, ETeamType.Attacker);
        // Aiming at random places fills lstVirtualFighter with the points used below.
        Choose([], ETargetType.RandomPos, ETargetType.None);
        var points = skill.lstVirtualFighter;
        // The points stand before, between and after the two real fighters, so picking by position
        // would take one. The foe comes first because its kind is asked for first. A list of
        // points alone gives nobody.
        Assert.Equal([arena.Foe, arena.Hero], Choose([points[0], arena.Foe, points[1], arena.Hero, points[2]], enemy, we));
        Assert.Empty(Choose([.. points], enemy, we));

        List<Fighter> Choose(List<Fighter> listed, params ETargetType[] kinds)
        {
            var chosen = new List<Fighter>();
            // The two counts belong to the two kinds. Three of each are allowed, so the limit
            // cannot be what keeps the points out.
            SkillData.AIFilterFighters(listed, arena.Hero, skill, kinds, [3, 3], null, skill.lstVirtualFighter, chosen, ETeamType.Attacker, null, null, ETeamType.None, null);
            return chosen;
        }
    }

    private static i_fight_team Team(int count, ulong card)
    {
        var team = Fights.Team([.. Enumerable.Repeat(1u, count)]);
        foreach (var fighter in team.fights) fighter.skills.Add(card);
        return team;
    }
}
