using static BattleDef;

// The world moves a rushing fighter from frame to frame; its view runs after it in short steps.
public sealed partial class NormalBattleView
{
    private const float fStartTime = 0.01f, fRunTime = 0.09f;
    private const float MoveSquared = 0.001f, RunSquared = 0.01f, Arrived = 0.01f;
    private const double RunSpeed = 0.5;

    public void RunStart(Fighter fighter)
    {
        if (fighter.Enemy is null || ViewOf(fighter) is not { IsAnimPos: FighterView.FollowsFighter, AnimName: not FighterView.Run } view) return;
        view.IsAnimPos = FighterView.FollowsFacing;
        RunLoop(view, RunSpeed, null);
    }

    /// <summary>One step towards where the fighter is now.</summary>
    public void RunLoop(FighterView f, double Speed, CallBack? Back)
    {
        if (f.BindBattleTarget is not { } fighter)
        {
            Log.Error("[NormalBattleView] RunLoop forever");
            return;
        }
        if (fighter.HasState(EFightState.Charge) || fighter.HasState(EFightState.HoldEX, EFightState.Flight, EFightState.CatchFlight) || IsChasing(fighter))
        {
            RunEnd(f, Speed, Back);
            return;
        }
        var target = QVUtils.ToVector3U(fighter.Trans.Pos) with { Y = 0 };
        var distance = Vector3.DistanceSquared(f.Transform.Position, target);
        if (distance > MoveSquared && f.AnimName != FighterView.Run)
        {
            if (fighter.RunningBehavior is RushAwayBehavior) f.PlayAnim(FighterView.Run);
            else if (distance >= RunSquared || fighter.RunningBehavior is RushToNearestFrontBehavior { IsRush: true }) RunFromStand(f);
        }
        Tweens.Kill(f.Node);
        var step = f.Transform.Move(target, WholeFrames(fRunTime)).Eased(Ease.Linear);
        GameUtility.DelayRun(this, fRunTime, () =>
        {
            step.Kill(complete: true); // its time begins a frame later; cut off, the figure would stand in every third frame
            RunEnd(f, Speed, Back);
        });
    }

    /// <summary>A routine wakes between two frames at the earliest: a step that ended before would stand until then.</summary>
    private static float WholeFrames(float seconds) => Clock.Delta > 0 ? MathF.Ceiling(seconds / Clock.Delta - 0.01f) * Clock.Delta : seconds;

    public void RunEnd(FighterView? f, double Speed, CallBack? Back)
    {
        if (f == null) return;
        if (f.BindBattleTarget is { } fighter && !fighter.HasState(EFightState.Charge, EFightState.Disappear)
            && !fighter.HasState(EFightState.HoldEX, EFightState.Flight, EFightState.CatchFlight) && !IsChasing(fighter))
        {
            if (GoesOn(f, fighter))
            {
                RunLoop(f, RunSpeed, null);
                return;
            }
            Tweens.Kill(f.Node);
        }
        Rest(f);
        if (f.BindBattleTarget is { } bound && !bound.HasState(EFightState.Disappear)) f.IsAnimPos = FighterView.FollowsFighter;
        Back?.Invoke();
    }

    public void RunStop(FighterView? f)
    {
        if (f == null) return;
        Tweens.Kill(f.Node);
        Rest(f);
        f.IsAnimPos = FighterView.FollowsFighter;
    }

    private static bool GoesOn(FighterView f, Fighter fighter)
    {
        switch (fighter.RunningBehavior)
        {
            case RushToNearestFrontBehavior rush:
                if (rush.IsRush) RunFromStand(f);
                return true;
            case RushAwayBehavior:
                if (f.AnimName != FighterView.Run) f.PlayAnim(FighterView.Run);
                return true;
            default:
                return Vector3.Distance(f.Transform.Position, QVUtils.ToVector3U(fighter.Trans.Pos)) > Arrived;
        }
    }

    private static bool IsChasing(Fighter fighter) => fighter.HasState(EFightState.Chase) && !fighter.HasState(EFightState.Control, EFightState.Fear);

    private static void RunFromStand(FighterView f)
    {
        if (f.AnimName is FighterView.Stand or FighterView.Idle) f.PlayAnim(FighterView.Run);
    }

    private static void Rest(FighterView f)
    {
        if (f.AnimName is FighterView.Run or FighterView.Idle) f.PlayAnim(FighterView.Stand);
    }

    private void OnChangeFight(Fighter fighter) => GameUtility.DelayRun(this, fStartTime, () => RunStart(fighter));
}
