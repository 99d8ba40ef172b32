/// <summary>The fighter is gone for a while.</summary>
public sealed class EffDisappearView : EffFighterView
{
    /// <summary>Out of everybody's sight.</summary>
    public static readonly Vector3 disppearVec = new(-999);

    protected override void Begin(FighterView view, Fighter fighter)
    {
        view.IsDisappear = true;
        if (!IsTimed) return;
        if (BattleManager.Inst.NormalView is { } running && running != null) running.RunStop(view);
        view.IsAnimPos = FighterView.FollowsNothing;
        view.Transform.Position = disppearVec;
    }

    protected override void End(FighterView view)
    {
        view.IsAnimPos = FighterView.FollowsFighter;
        view.IsDisappear = false;
    }
}
