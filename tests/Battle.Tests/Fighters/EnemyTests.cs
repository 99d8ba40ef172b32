/*
 * Checks whom a fighter picks as its enemy, how a taunt overrides the choice, and how it looks for
 * a place around its target. FindEnemy makes the plain choice, and LockEnemy adds the taunt,
 * depending on the release mode.
 */
namespace Battle.Tests.Fighters;

/// <summary>Bodies have a radius of 0.5, so an attack distance of d is a distance of d + 0.5 between the centres.</summary>
public sealed class EnemyTests
{
    private readonly Arena arena = new(1, 4);

    private Fighter Hero => arena.Hero;

    [Theory]
    [InlineData(0.8, 1.2, 0.4, 0.3, 0)] // near enough to stay
    [InlineData(0.9, 0.5, 0.4, 0.3, 2)] // the nearest of those engaged
    [InlineData(0.9, 0.2, 0.4, 0.3, 1)] // none so near: the first engaged
    [InlineData(0.9, 0.2, 1.4, 1.3, 3)] // nor in reach: the nearest of the field
    [InlineData(-1, 1.2, 0.7, 0.6, 1)] // the present one is dead: the first engaged
    [InlineData(-1, 1.2, 3, 2.9, 3)]
    public void The_next_enemy_is_chosen(double enemy, double warning, double x, double y, int expected)
    {
        Hero.Data.BaseCfg = Rows.Of<monster_base_cfg>(1, new { NeedFindNewEnemyDis = warning });
        Hero.minAttackDis = 1;
        arena.Place(Hero, 0);
        // The gaps belong to the defenders in order: the present enemy, two engaged ones, and one
        // at 0.1 that isn't engaged. With a warning distance of 0.5, the present one at 0.9 is too
        // far, both engaged ones qualify, and the nearer at 0.3 wins, which is index 2. The last
        // is chosen only when no engaged one is within the attack distance of 1.
        double[] gaps = [Math.Abs(enemy), x, y, 0.1];
        for (var i = 0; i < 4; i++) arena.Place(arena.Defenders[i], gaps[i] + 0.5);
        Hero.Enemy = arena.Foe;
        Hero.EnmityLst.AddRange([arena.Defenders[1], arena.Defenders[2]]);
        // A negative distance in the data marks the present enemy as dead; its size is still used
        // for the place.
        arena.Foe.IsDie = enemy < 0;
        Assert.Equal(expected, Array.IndexOf(arena.Defenders, Hero.FindEnemy(0)));
    }

    [Fact]
    public void Some_find_no_enemy()
    {
        Hero.TeamType = ETeamType.Neutral;
        Assert.Null(Hero.FindEnemy(0));
    }

    [Fact]
    public void A_taunt_binds_ordinary_attacks()
    {
        var taunter = arena.Defenders[3];
        Hero.EffTauntEnemy = taunter;
        Assert.Same(taunter, Hero.LockEnemy(ESkillType3.Queue2, 0));
        Assert.NotSame(taunter, Hero.LockEnemy(ESkillType3.Queue3, 0));

        // A taunter who can't be selected is passed over but keeps the taunt, which could bind
        // again later. Only its death makes LockEnemy drop it.
        taunter.AddState(EFightState.CannotBeSelected);
        Assert.NotSame(taunter, Hero.LockEnemy(ESkillType3.Queue2, 0));
        Assert.Same(taunter, Hero.EffTauntEnemy);
        taunter.IsDie = true;
        Hero.LockEnemy(ESkillType3.Queue2, 0);
        Assert.Null(Hero.EffTauntEnemy);
    }

    [Fact]
    public void A_sides_own_fighter_finds_an_enemy_without_engaging_it()
    {
        var own = arena.Scene.Battle.Attackers!.TeamFighter!;
        Assert.NotNull(own.LockEnemy(ESkillType3.Queue2, 0));
        Assert.Null(own.Enemy);
    }

    [Fact]
    public void The_search_for_a_place_changes_direction()
    {
        arena.Place(Hero, 0).Place(arena.Foe, 5);
        // The same arguments give different places, because the fighter remembers its last try
        // between calls. The order of the two calls therefore matters.
        var (first, second) = (Hero.TurnRoundTarget(arena.Foe, 0, 0, 100), Hero.TurnRoundTarget(arena.Foe, 0, 0, 100));
        Assert.Equal(new SceneObject.GridOff(0, -0.2), first);
        Assert.Equal(new SceneObject.GridOff(0.2, -0.2), second);
        Assert.Null(Hero.TurnRoundTarget(arena.Foe, -1, 0, 100));
    }
}
