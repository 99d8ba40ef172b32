/*
 * Checks the machine that runs one behavior at a time for a fighter, and the moves, counted states
 * and death that go with it. A request is first held in ReadyDoBehavior and becomes
 * RunningBehavior in the next frame. When a behavior ends, one frame queues the idle behavior and
 * the one after it starts it. Tests that need an idle fighter therefore run two frames first.
 */
namespace Battle.Tests.Fighters;

public sealed class BehaviorTests
{
    private readonly Arena arena = new(1, 1);

    private SceneObjectBehavior Machine => arena.Hero.ObjBehavior;

    [Theory]
    [InlineData(0.5, 16)]
    [InlineData(1.0, 31)]
    public void A_stun_ends_when_its_time_is_up(double seconds, int frames)
    {
        arena.Run(2);
        Machine.DoHitStunBehavior(seconds);
        // Half a second is 15 frames, and the stun is still running after them. It ends in the
        // 16th, which leaves both slots empty until the frame that follows queues the idle
        // behavior.
        arena.Run(frames - 1);
        Assert.IsType<HitStunBehavior>(Machine.RunningBehavior);
        arena.Run(1);
        Assert.Null(Machine.RunningBehavior);
        Assert.Null(Machine.ReadyDoBehavior);
        arena.Run(1);
        Assert.IsType<IdleBehavior>(Machine.ReadyDoBehavior);
        arena.Run(1);
        Assert.IsType<IdleBehavior>(Machine.RunningBehavior);
    }

    [Fact]
    public void Who_lies_on_the_ground_gets_up()
    {
        arena.Run(2);
        // The test sets the state itself; the end of the behavior has to remove it, after 30
        // frames of lying and in the 31st.
        arena.Hero.AddState(EFightState.Down);
        Machine.DoBehavior<DownBehavior>()!.DownTime = 1;
        arena.Run(30);
        Assert.True(arena.Hero.HasState(EFightState.Down));
        arena.Run(1);
        Assert.False(arena.Hero.HasState(EFightState.Down));
    }

    [Fact]
    public void A_stun_lets_through_only_death_and_longer_stuns()
    {
        Machine.DoHitStunBehavior(0.8);
        arena.Run(1);
        Assert.Null(Machine.DoBehavior("SkillBehavior"));
        // A stun of 0.5 is shorter than what is left of the 0.8, so it is dropped and nothing is
        // queued. The stun of 1 further down is longer and gets through.
        Machine.DoHitStunBehavior(0.5);
        Assert.Null(Machine.ReadyDoBehavior);

        // While the fighter is frozen, a request to stop the stun has no effect.
        arena.Hero.AddState(EFightState.Freeze);
        Machine.StopHitStunBehavior();
        Assert.IsType<HitStunBehavior>(Machine.RunningBehavior);

        Machine.DoHitStunBehavior(1);
        Assert.IsType<HitStunBehavior>(Machine.ReadyDoBehavior);
        Assert.IsType<DeadBehavior>(Machine.DoBehavior("DeadBehavior"));
    }

    [Fact]
    public void Only_the_last_queued_behavior_starts()
    {
        arena.Run(2);
        arena.Hero.AddState(EFightState.Down);
        var heard = new Heard().On(arena.Hero, ESceneObjectViewEvent.ReadyBehavior, ESceneObjectViewEvent.DoBehavior)
            .On(Machine, ESceneObjectViewEvent.StopBehavior);
        Machine.DoBehavior<DownBehavior>();
        Machine.DoBehavior<HitStunBehavior>()!.HitStunTime = 1;
        // The replaced behavior never started, and yet its state is cleaned up. Without that the
        // fighter would stay down with nothing left to lift it.
        Assert.False(arena.Hero.HasState(EFightState.Down)); // the end of the first

        arena.Run(1);
        // Neither the idle behavior that was running nor the queued one that was replaced reports
        // a stop.
        Assert.Equal("ReadyBehavior(DownBehavior) ReadyBehavior(HitStunBehavior) DoBehavior(HitStunBehavior)", heard.Take());
        // The frame in which a behavior starts already counts towards its time.
        Assert.Equal(FrameDelta, Machine.RunningBehavior!.RunningTime);

        Machine.StopBehavior(false);
        arena.Run(2);
        Assert.Equal("StopBehavior(HitStunBehavior) ReadyBehavior(IdleBehavior) DoBehavior(IdleBehavior)", heard.Take());
    }

    [Fact]
    public void Moves_happen_at_the_end_of_the_frame_and_the_last_request_counts()
    {
        var hero = arena.Hero;
        var before = hero.Trans.Pos;
        hero.Move2Pos = new QVVector3d(1, 0, 0);
        hero.Move2Pos = new QVVector3d(1, 0, 1);
        Assert.Equal(before, hero.Trans.Pos);
        arena.Run(1);
        Assert.Equal(new QVVector3d(1, 0, 1), hero.Trans.Pos);

        hero.Move2Pos = before;
        // Stopping drops the pending request, so the fighter stays where the last completed move
        // put it.
        hero.OnStopMove();
        arena.Run(1);
        Assert.Equal(new QVVector3d(1, 0, 1), hero.Trans.Pos);
    }

    [Fact]
    public void A_forced_move_holds_the_state_once()
    {
        var hero = arena.Hero;
        hero.SetMoveType(EMoveType.EffDrag, true);
        hero.AddState(EFightState.Charge);
        hero.SetMoveType(EMoveType.EffCharge, true);
        // Two forced move types and a state added by hand still count as one. The single release
        // below then clears the state, even after one more AddState; with plain counting a rest
        // would keep the fighter in it.
        Assert.Equal(1u, hero.GetState(EFightState.Charge));
        hero.AddState(EFightState.Charge);
        hero.SetMoveType(EMoveType.None, false);
        Assert.False(hero.HasState(EFightState.Charge));
    }

    [Fact]
    public void States_are_counted_and_can_be_hidden()
    {
        var hero = arena.Hero;
        hero.AddState(EFightState.Dizz);
        hero.AddState(EFightState.Dizz);
        hero.RemoveState(EFightState.Dizz);
        // One of the named states is enough: Freeze isn't set, Dizz still has a count of 1.
        Assert.True(hero.HasState(EFightState.Freeze, EFightState.Dizz));

        hero.SetStateEnable(EFightState.Dizz, false);
        Assert.False(hero.HasState(EFightState.Dizz));
        hero.SetStateEnable(EFightState.Dizz, true);
        Assert.True(hero.HasState(EFightState.Dizz));

        hero.SetStateEnable(EFightState.Dizz, false);
        // Hiding a state keeps its count, and removals go on while it is hidden. The second one
        // finds the count at 0 and must leave it there, since an unsigned number would wrap around
        // to a huge one.
        hero.RemoveState(EFightState.Dizz);
        hero.RemoveState(EFightState.Dizz);
        hero.SetStateEnable(EFightState.Dizz, true);
        Assert.Equal(0u, hero.GetState(EFightState.Dizz));
    }

    [Fact]
    public void A_dying_fighter_leaves_every_enmity_list()
    {
        var (hero, foe) = (arena.Hero, arena.Foe);
        foe.AddEnmityList(hero);
        var heard = new Heard().On(hero, ESceneObjectEvent.Die, ESceneObjectViewEvent.Die);
        hero.Data[EFightProp.Hp] = -5;
        // One frame queues the death and the next starts it. The negative hit points are brought
        // back to 0, and the two kinds of Die event are each raised once.
        arena.Run(2);
        Assert.IsType<DeadBehavior>(hero.RunningBehavior);
        Assert.Equal(0, hero.Data[EFightProp.Hp]);
        Assert.Empty(foe.EnmityLst);
        Assert.Equal("Die(Attacker) Die(Attacker)", heard.Text);
    }
}
