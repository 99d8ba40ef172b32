namespace Battle.Tests.Fighters;

public sealed class ApproachTests
{
    private readonly Arena _arena = new(2, 1);

    private Fighter Hero => _arena.Hero;

    public ApproachTests()
    {
        _arena.Place(_arena.Attackers[1], -6, 3).Place(_arena.Foe, 4).Run(2);
    }

    [Fact]
    public void Who_is_in_reach_arrives_in_its_third_frame()
    {
        _arena.Place(Hero, 2.5);
        var heard = new Heard().On(Hero.ObjBehavior, ESceneObjectEvent.ReachTargetDoSkill);
        Approach(2);
        _arena.Run(2);
        Assert.Equal("", heard.Text);
        _arena.Run(1);
        Assert.Equal("ReachTargetDoSkill", heard.Text);
        Assert.Equal(RushToNearestFrontBehavior.RushState.LockedEnemy, Hero.NextState);
    }

    [Fact]
    public void A_walk_ends_within_reach()
    {
        _arena.Place(Hero, -2);
        Approach(1.2);
        _arena.Run(2);
        Assert.InRange(Hero.Trans.Pos.x, -1.9, -1.8); // 4 units a second
        _arena.Run(60);
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
        Assert.InRange(_arena.Foe.Trans.Pos.x - Hero.Trans.Pos.x, 1.5, 1.7);
        Assert.True(Hero.EnableCollide);
    }

    [Fact]
    public void A_walk_allocates_nothing()
    {
        _arena.Place(Hero, -6);
        Hero.SetAI(new AutoAI(), FighterAiSkillState.Normal);
        Approach(1.2);
        _arena.Run(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _arena.Run(20);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.IsType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
    }

    [Fact]
    public void Who_faces_away_loses_a_frame()
    {
        _arena.Place(Hero, -2);
        Approach(1.2);
        _arena.Run(1);
        Hero.Trans.Direction = new QVVector3d(-1, 0, 0);
        _arena.Run(1);
        Assert.Equal(-2, Hero.Trans.Pos.x);
        _arena.Run(2);
        Assert.True(Hero.Trans.Pos.x > -2);
    }

    [Fact]
    public void The_edge_of_the_field_ends_a_walk_out_of_reach()
    {
        _arena.Place(Hero, 6.99, 3.99).Place(_arena.Foe, 9, 3.99); // beyond the edge
        Approach(0);
        _arena.Run(6);
        Assert.IsNotType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
        Assert.Equal(7, Hero.Trans.Pos.x);
    }

    [Fact]
    public void A_target_that_dies_ends_the_walk()
    {
        _arena.Place(Hero, -2);
        Approach(1.2);
        _arena.Run(3);
        _arena.Foe.IsDie = true;
        _arena.Run(2);
        Assert.IsNotType<RushToNearestFrontBehavior>(Hero.RunningBehavior);
        Assert.Equal(RushToNearestFrontBehavior.RushState.None, Hero.NextState);
    }

    [Fact]
    public void Who_stands_inside_another_steps_out()
    {
        _arena.Place(Hero, 0).Place(_arena.Attackers[1], 0.3).Place(_arena.Foe, 1);
        Approach(1.2);
        _arena.Run(60);
        Assert.Null(_arena.Scene.Collide(Hero, null, BattleScene.CollideSize.Normal));
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
    }

    [Fact]
    public void Two_on_one_spot_part()
    {
        _arena.Place(Hero, 4).Place(_arena.Attackers[1], 4);
        Approach(1.2);
        _arena.Run(60);
        Assert.True(double.IsFinite(Hero.Trans.Pos.x) && double.IsFinite(Hero.Trans.Pos.z));
        Assert.NotEqual(_arena.Attackers[1].Trans.Pos, Hero.Trans.Pos);
    }

    [Fact]
    public void Fear_drives_a_fighter_away_until_it_ends()
    {
        _arena.Place(Hero, 3);
        Hero.ObjBehavior.DoBehavior<RushAwayBehavior>()!.AwayFighter = _arena.Foe;
        _arena.Run(10);
        Assert.InRange(Hero.Trans.Pos.x, 1.7, 1.9);
        Hero.AddState(EFightState.HoldEX);
        var held = Hero.Trans.Pos;
        _arena.Run(3);
        Assert.Equal(held, Hero.Trans.Pos);
        Assert.IsType<RushAwayBehavior>(Hero.RunningBehavior);
        Hero.ObjBehavior.StopBehavior<RushAwayBehavior>(false);
        _arena.Run(2);
        Assert.IsType<IdleBehavior>(Hero.RunningBehavior);
    }

    private void Approach(double distance)
    {
        var rush = Hero.ObjBehavior.DoBehavior<RushToNearestFrontBehavior>()!;
        rush.TargetFighter = _arena.Foe;
        rush.Distances = distance;
    }
}
