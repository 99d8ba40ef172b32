/*
 * Moves the bearer one small step towards its target each frame, without a fixed end point.
 * OnBegin picks the target and marks the bearer as chasing; OnUpdate checks the target again and
 * calls Follow when nothing else controls the bearer. JudgeTargetState clears the effect once the
 * target is lost. Both ways of ending go through Stop, which undoes the mark.
 */
using static BattleDef;

public sealed class EffChaseTargetCfg : EffectCfg<EffChaseTarget>
{
    public readonly double Speed;

    public EffChaseTargetCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear, EFightState.HoldEX)
    {
        Speed = Plain(0);
    }

    protected override void Fill(EffChaseTarget effect) => effect.SpeedPerSecond = Speed;
}

/// <summary>Runs after somebody, frame by frame, for as long as the effect lasts.</summary>
public sealed class EffChaseTarget : BaseEffect
{
    /// <summary>Shorter steps, squared, are not taken.</summary>
    private const double LeastStep = 0.01;

    public double SpeedPerSecond;
    public Fighter? Defense;
    public Fighter? TargetFighter;
    private double SpeedPerFrame;

    public override void OnBegin()
    {
        // Follow runs once a frame, so it needs the share of one frame.
        SpeedPerFrame = SpeedPerSecond / FrameRate;
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        // The skill's first aim goes before the enemy that the bearer is fighting.
        TargetFighter = data?.FirstAim ?? fighter.Enemy;
        fighter.AddState(EFightState.Chase);
        if (!JudgeTargetState() || fighter.HasState(EFightState.Control, EFightState.Fear)) return;
        // A waiting or running rush to the front would move the bearer as well, so both are
        // dropped.
        if (fighter.ReadyDoBehavior is RushToNearestFrontBehavior) fighter.ObjBehavior.ClearReayBehavior(false);
        fighter.ObjBehavior.StopBehavior<RushToNearestFrontBehavior>(false);
    }

    public override bool OnUpdate()
    {
        if (!JudgeTargetState() || Defense is not { } fighter) return false;
        // While a forced move, a hold, a control, fear or a hit stun has the bearer, the chase
        // pauses but doesn't end.
        if (fighter.MoveType == EMoveType.None && !fighter.HasState(EFightState.Hold, EFightState.HoldEX)
            && !fighter.HasState(EFightState.Control, EFightState.Fear) && fighter.RunningBehavior is not HitStunBehavior)
            Follow(fighter, TargetFighter!.Trans.Pos); // just judged
        return true;
    }

    public override void OnEnd() => Stop(true);

    public override void OnExEnd() => Stop(false);

    /// <summary>Without somebody to run after the chase is over.</summary>
    public bool JudgeTargetState()
    {
        if (TargetFighter is { IsDie: false } target && !target.HasState(EFightState.Disappear, EFightState.CannotBeSelected)) return true;
        Defense?.Effect.ClearEffect(Sid, true);
        return false;
    }

    private void Follow(Fighter fighter, QVVector3d target)
    {
        var pos = fighter.Trans.Pos;
        var from = new QVVector3d(pos.x, 0, pos.z);
        var goal = new QVVector3d(target.x, 0, target.z);
        // Stops one body size short of the target's middle: 5 away with size 1 leaves 4 to go.
        // Heights are left out.
        goal -= (goal - from).Normalized * fighter.Size;
        if (goal == from) return;
        var next = pos + ((goal - from).Normalized * SpeedPerFrame);
        BattleScene.FixVector3D(ref next);
        // The last step mustn't overshoot: with 0.2 to go and a step of 0.5 it lands on the goal.
        if ((goal - from).Magnitude < (next - pos).Magnitude) next = new QVVector3d(goal.x, next.y, goal.z);
        next = Scene.LimitAreaForward(from, next, next - from);
        // The limit is squared, so steps under 0.1 are skipped.
        if (!BattleUtils.GreaterEqual(next.DistanceSquared(pos), LeastStep)) return;
        fighter.SetPos(new QVVector3d(next.x, pos.y, next.z), true);
        Scene.UpdateOneInAllDis(fighter);
    }

    private void Stop(bool isInBattle)
    {
        var fighter = Defense;
        // Emptied first, so that a second end finds no bearer and doesn't settle it again.
        Defense = TargetFighter = null;
        if (fighter == null) return;
        fighter.RemoveState(EFightState.Chase);
        ForcedMoveEffect.Settle(fighter, isInBattle);
    }
}
