/*
 * Checks how a fighter walks up to a target, steps out of bodies it overlaps, and flees in fear.
 * The constructor parks the second attacker out of the way, puts the foe at x = 4 and runs two
 * frames, so that the fighters are idle before a test begins. Approach queues the rush and sets
 * its target and distance; the frames run afterwards do the walking.
 */
namespace Battle.Tests.Fighters;

public sealed class ApproachTests
{
    private readonly Arena arena = new(2, 1);

    private Fighter Hero => arena.Hero;

    public ApproachTests()
    {
        arena.Place(arena.Attackers[1], -6, 3).Place(arena.Foe, 4).Run(2);
    }

    [Fact]
    public void Who_is_in_reach_arrives_in_its_third_frame()
    {
        arena.Place(Hero, 2.5);
        var heard = new Heard().On(Hero.ObjBehavior, ESceneObjectEvent.ReachTargetDoSkill);
        // The reach of 2 exceeds the 1.5 between the centres, so no step is needed, and the frames
        // counted here are those the behavior itself takes to report its arrival.
        Approach(2);
        arena.Run(2);
        Assert.Equal("", heard.Text);
        arena.Run(1);
        Assert.Equal("ReachTargetDoSkill", heard.Text);
        Assert.Equal(RushToNearestFrontBehavior.RushState.LockedEnemy, Hero.NextState);
    }

    [Fact]
    public void A_walk_ends_within_reach()
    {
        arena.Place(Hero, -2);
        Approach(1.2);
        arena.Run(2);
        // One frame is 4 / 30 = 0.133 units. After two frames only one step is made, to about
        // -1.867, because the first starts the behavior.
        Assert.InRange(Hero.Trans.Pos.x, -1.9, -1.8); // 4 units a second
        arena.Run(60);
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
        // With the 0.5 of a body, a reach of 1.2 ends at 1.7 between the centres. The last step
        // can overshoot by up to 0.133, hence the lower bound.
        Assert.InRange(arena.Foe.Trans.Pos.x - Hero.Trans.Pos.x, 1.5, 1.7);
        Assert.True(Hero.EnableCollide);
    }

    [Fact]
    public void A_walk_allocates_nothing()
    {
        arena.Place(Hero, -6);
        Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal);
        Approach(1.2);
        // Ten frames get the start out of the measurement. The last assertion makes sure that the
        // fighter was still walking while it was measured.
        arena.Run(10);
        Assert.Equal(0, Allocations.Least(() => arena.Run(4)));
        Assert.IsType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
    }

    [Fact]
    public void Who_faces_away_loses_a_frame()
    {
        arena.Place(Hero, -2);
        Approach(1.2);
        arena.Run(1);
        // Turned around before its first step, the fighter spends the second frame without moving,
        // though it would otherwise step in it.
        Hero.Trans.Direction = new QVVector3d(-1, 0, 0);
        arena.Run(1);
        Assert.Equal(-2, Hero.Trans.Pos.x);
        arena.Run(2);
        Assert.True(Hero.Trans.Pos.x > -2);
    }

    [Fact]
    public void The_edge_of_the_field_ends_a_walk_out_of_reach()
    {
        arena.Place(Hero, 6.99, 3.99).Place(arena.Foe, 9, 3.99); // beyond the edge
        Approach(0);
        // The foe at 9 can't be reached from inside the field. The position is held at exactly 7,
        // and the walk has to give up rather than push on against the edge.
        arena.Run(6);
        Assert.IsNotType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
        Assert.Equal(7, Hero.Trans.Pos.x);
    }

    [Fact]
    public void A_target_that_dies_ends_the_walk()
    {
        arena.Place(Hero, -2);
        Approach(1.2);
        arena.Run(3);
        arena.Foe.IsDie = true;
        arena.Run(2);
        Assert.IsNotType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
        Assert.Equal(RushToNearestFrontBehavior.RushState.None, Hero.NextState);
    }

    [Fact]
    public void Who_stands_inside_another_steps_out()
    {
        // The foe is already within reach, so a walk could end at once. The fighter must still
        // move until it overlaps no one.
        arena.Place(Hero, 0).Place(arena.Attackers[1], 0.3).Place(arena.Foe, 1);
        Approach(1.2);
        arena.Run(60);
        Assert.Null(arena.Scene.Collide(Hero, null, BattleScene.CollideSize.Normal));
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
    }

    [Fact]
    public void Who_steps_out_of_a_lifted_enemy_stays_on_the_ground()
    {
        arena.Place(Hero, 3.8);
        arena.Foe.Give(Buffs.Of(500, ESkillEffectType.EffCatchFly, [2, 0, 3, 0]), Hero);
        arena.Run(2);
        Approach(1.2);
        arena.Run(60);
        // Only the enemy keeps its height of 2; stepping out must not carry that height over to
        // the hero.
        Assert.Equal((2.0, 0.0), (arena.Foe.Trans.Pos.y, Hero.Trans.Pos.y));
        Assert.Null(arena.Scene.Collide(Hero, null, BattleScene.CollideSize.Normal));
    }

    [Fact]
    public void Two_on_one_spot_part()
    {
        // The foe stands at 4 too. The offset between the bodies is zero, and a direction made by
        // dividing by its length would turn the position into NaN.
        arena.Place(Hero, 4).Place(arena.Attackers[1], 4);
        Approach(1.2);
        arena.Run(60);
        Assert.True(double.IsFinite(Hero.Trans.Pos.x) && double.IsFinite(Hero.Trans.Pos.z));
        Assert.NotEqual(arena.Attackers[1].Trans.Pos, Hero.Trans.Pos);
    }

    [Fact]
    public void Fear_drives_a_fighter_away_until_it_ends()
    {
        arena.Place(Hero, 3);
        Hero.ObjBehavior.DoBehavior<RushAwayBehavior>()!.AwayFighter = arena.Foe;
        arena.Run(10);
        Assert.InRange(Hero.Trans.Pos.x, 1.7, 1.9);
        // The hold stops the movement but not the behavior, which stays the running one until it
        // is stopped explicitly.
        Hero.AddState(EFightState.HoldEX);
        var held = Hero.Trans.Pos;
        arena.Run(3);
        Assert.Equal(held, Hero.Trans.Pos);
        Assert.IsType<RushAwayBehavior>(Hero.RunningBehavior);
        Hero.ObjBehavior.StopBehavior<RushAwayBehavior>(false);
        arena.Run(2);
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
    }

    /// <summary>
    /// The behavior is only queued here and starts in the next frame, so its fields can still be
    /// set after DoBehavior returns. Set them before running a frame.
    /// </summary>
    private void Approach(double distance)
    {
        var rush = Hero.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>()!;
        rush.TargetFighter = arena.Foe;
        rush.Distances = distance;
    }
}
