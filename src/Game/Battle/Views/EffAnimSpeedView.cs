using static BattleDef;

/// <summary>Lets the figure move as fast as its fighter acts.</summary>
public sealed class EffAnimSpeedView : BaseEffectView
{
    private FighterView? mFighterView;

    public override void Remove()
    {
        base.Remove();
        if (mFighterView is not { BindBattleTarget: { } fighter } view) return;
        fighter.RemoveEvent(ESceneObjectViewEvent.Prop, OnSpeedChange);
        UpdateAnimSpeed(view);
        mFighterView = null;
    }

    protected override void OnStart()
    {
        base.OnStart();
        mFighterView = TargetView;
        if (mFighterView is not { BindBattleTarget: { } fighter } view) return;
        fighter.AddEvent(ESceneObjectViewEvent.Prop, OnSpeedChange);
        UpdateAnimSpeed(view);
    }

    private static void UpdateAnimSpeed(FighterView view)
    {
        if (view.BindBattleTarget?.AI is { } ai) view.SpeedAnim = (float)ai.fEventFrameAccPercent;
    }

    private void OnSpeedChange(object[] args)
    {
        if (args is [EFightProp.EffEventSpeedPercent or EFightProp.EffEventSpeedDecreasePercent, ..] && mFighterView is { } view) UpdateAnimSpeed(view);
    }
}
