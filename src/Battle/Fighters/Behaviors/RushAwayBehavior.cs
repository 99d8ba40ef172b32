/*
 * Moves a fighter away from AwayFighter, one step per update, until that fighter no longer passes
 * CheckCanBeDoSkill or something else stops the run. Queuing clears AwayFighter, so the caller
 * sets it after DoBehavior and before the first update. OnBegin and OnUpdate both test it, and a
 * failed test stops the behaviour there and then.
 */
using static BattleDef;

/// <summary>Runs straight away from somebody for as long as the fear lasts.</summary>
public sealed class RushAwayBehavior : BaseBehavior
{
    public Fighter? AwayFighter;

    private const double HoldingTime = 0.01;

    private Fighter? mFighter;
    private QVVector3d mTarget;
    private RushAwayState state = RushAwayState.Rush;

    public enum RushAwayState
    {
        None = 0,
        Rush = 1,
    }

    public QVVector3d TargetPos
    {
        get => mTarget;
        set
        {
            mTarget = value;
            BattleScene.FixVector3D(ref mTarget);
        }
    }

    public bool IsRush => state == RushAwayState.Rush;

    public override void ResetData()
    {
        state = RushAwayState.Rush;
        AwayFighter = null;
    }

    public override bool OnReady()
    {
        if (!BindSceneObject.HasState(EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)) return true;
        // Drops this behaviour from the queue, which also runs its OnEnd; what runs now goes on.
        parent.ClearReayBehavior(false);
        return false;
    }

    public override bool OnEvent(EBehaviorEvent ev, object[] args)
    {
        // A null mFighter means that no run is under way, so there is nothing to start over.
        if (ev != EBehaviorEvent.ChangeEnemy || mFighter == null) return false;
        OnBegin();
        return true;
    }

    public override void OnBegin()
    {
        var fighter = mFighter = (Fighter)BindSceneObject;
        // A fighter without a BaseCfg counts as moveable, since null is not false.
        if (fighter.HasState(EFightState.Charge) || fighter.Data.BaseCfg?.moveable == false)
        {
            Stop();
            return;
        }
        if (!CheckAwayFighter()) return;

        if (MainBehavior) Scene.Battle.DispatchEvent(EBattleStateView.ChangeFight, fighter);
        fighter.EnableCollide = false;
        state = RushAwayState.Rush;
    }

    public override void OnUpdate()
    {
        // OnPassiveFirstUpdate calls this with RunningTime still 0, which moves nothing. The enemy
        // is tested last, so losing it does not end the run during HoldEX.
        if (BattleUtils.Less(RunningTime, HoldingTime) || BindSceneObject.HasState(EFightState.HoldEX) || !CheckAwayFighter()) return;
        if (state != RushAwayState.Rush)
        {
            Log.Error("[RushAwayBehavior] have no state.");
            return;
        }

        var trans = BindSceneObject.Trans;
        // Points from the enemy to this fighter on the ground: with the enemy at x 1 and the
        // fighter at x 3 it is (1, 0), and the point to look at lies at x 4.
        var direction = (QVMath.ToVector2(trans.Pos) - QVMath.ToVector2(AwayFighter!.Trans.Pos)).Normalized; // just checked
        var away = trans.Pos + QVMath.ToVector3(direction, 0);
        trans.LookAt(BattleScene.FixPos(ref away));
        var step = Scene.LimitAreaForward(trans.Pos, trans.GetForward(mFighter?.FrameSpeed ?? FrameDelta * 5), trans.Forward);
        step.y = 0;
        BindSceneObject.Move2Pos = BattleScene.FixPos(ref step);
    }

    public override void OnEnd() => mFighter = AwayFighter = null;

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("from", AwayFighter);
    }

    private bool CheckAwayFighter()
    {
        if (BindSceneObject.CheckCanBeDoSkill(AwayFighter)) return true;
        // Stopping runs OnEnd, which clears both fighters, so callers must return at once on
        // false.
        Stop();
        return false;
    }

    private void Stop()
    {
        BindSceneObject.OnStopMove();
        parent.StopBehavior(false);
    }
}
