/*
 * Moves an object a step per update towards Target, sets it exactly on the point once a step
 * covers the rest, and then stops itself. Queuing resets Target to the origin, so the caller
 * assigns it after DoBehavior; until then the updates do nothing and the behaviour keeps running.
 */
using static BattleDef;

/// <summary>Walks straight to a point.</summary>
public sealed class RunTargetBehavior : BaseBehavior
{
    private const double DefaultStep = 2;

    /// <summary>The origin is no target.</summary>
    public QVVector3d Target;

    private Fighter? mFighter;

    public override void ResetData() => Target = QVVector3d.Zero;

    public override bool OnReady()
    {
        if (!BindSceneObject.HasState(EFightState.Disappear, EFightState.Hold, EFightState.HoldEX)) return true;
        parent.StopBehavior(false);
        return false;
    }

    public override void OnBegin() => mFighter = BindSceneObject as Fighter;

    public override void OnUpdate()
    {
        if (Target == QVVector3d.Zero) return;

        var trans = BindSceneObject.Trans;
        if (mFighter?.Data?.BaseCfg?.turnable == true) trans.LookAt(Target);
        // An object that is no Fighter, or has not begun as one, moves 2 units per second.
        var step = mFighter?.FrameSpeed ?? FrameDelta * DefaultStep;
        if (BattleUtils.LessEqual(BattleUtils.QvDistance(trans.Pos, Target, step), 0))
        {
            BindSceneObject.SetPos(Target, true);
            parent.StopBehavior(false);
            return;
        }
        BindSceneObject.SetPos(Scene.LimitAreaForward(trans.Pos, trans.GetForward(step), trans.Forward), true);
    }

    public override void OnEnd()
    {
    }
}
