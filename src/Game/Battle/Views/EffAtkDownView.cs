using static BattleDef;

/// <summary>The fighter falls, lies and gets up again.</summary>
public sealed class EffAtkDownView : BaseEffectView
{
    private const double Least = 0.01f;

    // Of the tables, read by the first one that falls.
    private static double dDurFallTime, dDurRestandTime;

    private FighterView? f;
    private BaseBehavior? ReadyOrRunningDoBehavior;
    private ViewState runningState;
    private double dFallTimeEnd, dHoldTimeEnd, RunningTime;

    /// <summary>The fighter lies still as long as the battle does.</summary>
    private uint lastFrame;

    public enum ViewState { None = 0, Begin = 1, Hold = 2, End = 3, Stop = 4 }

    private double Elapsed => RunningTime - dStartDelayTime;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        base.SetData(battleTarget, viewTarget, cfg);
        if (viewTarget is FighterView { BindBattleTarget: { } fighter } view)
        {
            (f, AI) = (view, fighter.AI);
            ReadyOrRunningDoBehavior = fighter.ReadyOrRunningDoBehavior;
            fighter.Hear<EffectTimeChange>(ESceneObjectViewEvent.EffectLastTimeChange, OnEffectLastTimeChange);
        }
        ReadTimes();
        dFallTimeEnd = dDurFallTime;
        dHoldTimeEnd = (ReadyOrRunningDoBehavior?.HitStunTime ?? dRemoveDelayTime) - dDurFallTime - dDurRestandTime;
        (runningState, RunningTime, lastFrame) = (ViewState.None, 0, World?.Frame ?? 0);
    }

    /// <summary>It has been hit once more.</summary>
    public void OverlaysEffect(BaseEffect e)
    {
        switch (runningState)
        {
            case ViewState.None or ViewState.Begin or ViewState.Hold:
                dHoldTimeEnd += Elapsed;
                break;
            case ViewState.End:
                dHoldTimeEnd = Elapsed + e.GetLastParameter(EffectLastType.TimeOver) - dFallTimeEnd;
                if (ReadyOrRunningDoBehavior is not null && f is { BindBattleTarget: not null } view) view.PlayAnim(FighterView.Lie);
                runningState = ViewState.Hold;
                break;
        }
    }

    public override void Remove()
    {
        StopListening();
        base.Remove();
        (ReadyOrRunningDoBehavior, f, AI, runningState) = (null, null, null, ViewState.Stop);
    }

    protected override void OnFixedStep()
    {
        var frame = World?.Frame ?? 0;
        if (!IsDisposed && AI is not null && frame != lastFrame) RunningTime += FrameDelta;
        lastFrame = frame;
    }

    protected override void OnUpdate()
    {
        if (IsDisposed || ReadyOrRunningDoBehavior is null || f is not { BindBattleTarget: not null } view) return;
        var (next, anim, due) = runningState switch
        {
            ViewState.None => (ViewState.Begin, FighterView.Fall, 0),
            ViewState.Begin => (ViewState.Hold, FighterView.Lie, dFallTimeEnd),
            ViewState.Hold => (ViewState.End, FighterView.GetUp, dHoldTimeEnd),
            _ => (runningState, "", double.PositiveInfinity),
        };
        if (Elapsed <= due) return;
        view.PlayAnim(anim);
        runningState = next;
    }

    protected override void OnDestroy()
    {
        StopListening();
        (ReadyOrRunningDoBehavior, f, AI) = (null, null, null);
        base.OnDestroy();
    }

    private static void ReadTimes()
    {
        if (dDurFallTime >= Least) return;
        dDurFallTime = Read(DefineCfg.FallTime);
        dDurRestandTime = Read(DefineCfg.RestandTime);

        static double Read(DefineCfg row) => Math.Max(Least, QVUtils.ToDouble(ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>((long)row)?.Value ?? ""));
    }

    private void StopListening()
    {
        if (f is { BindBattleTarget: { } fighter }) fighter.Unhear<EffectTimeChange>(ESceneObjectViewEvent.EffectLastTimeChange, OnEffectLastTimeChange);
    }

    private void OnEffectLastTimeChange(EffectTimeChange time)
    {
        if (!ReferenceEquals(time.Effect, BattleTargetEffect)) return;
        dHoldTimeEnd += time.Change;
        if (runningState == ViewState.End && f is { } view) view.PlayAnim(FighterView.Lie);
    }
}
