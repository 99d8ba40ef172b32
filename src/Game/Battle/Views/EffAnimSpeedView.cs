using static BattleDef;

/// <summary>Lets the figure move as fast as its fighter acts.</summary>
public sealed class EffAnimSpeedView : BaseEffectView
{
    private FighterView? mFighterView;

    public override void Remove()
    {
        base.Remove();
        if (mFighterView is not { BindBattleTarget: { } fighter } view) return;
        fighter.Unhear<PropChange>(ESceneObjectViewEvent.Prop, OnSpeedChange);
        UpdateAnimSpeed(view);
        mFighterView = null;
    }

    protected override void OnStart()
    {
        base.OnStart();
        mFighterView = TargetView;
        if (mFighterView is not { BindBattleTarget: { } fighter } view) return;
        fighter.Hear<PropChange>(ESceneObjectViewEvent.Prop, OnSpeedChange);
        UpdateAnimSpeed(view);
    }

    private static void UpdateAnimSpeed(FighterView view)
    {
        if (view.BindBattleTarget?.AI is { } ai) view.SpeedAnim = (float)ai.fEventFrameAccPercent;
    }

    private void OnSpeedChange(PropChange change)
    {
        if (change.Prop is EFightProp.EffEventSpeedPercent or EFightProp.EffEventSpeedDecreasePercent && mFighterView is { } view) UpdateAnimSpeed(view);
    }
}
