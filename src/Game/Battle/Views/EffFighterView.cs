using static BattleDef;

/// <summary>What the views of a fighter's states have in common.</summary>
public abstract class EffFighterView : BaseEffectView
{
    /// <summary>The decorated view while it shows a fighter.</summary>
    protected FighterView? f;

    /// <summary>The effect has an end in time.</summary>
    protected bool IsTimed => BattleTargetEffect is { IsLastTime: true } shown && shown.GetLastParameter(EffectLastType.TimeOver) > 0;

    public sealed override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        base.SetData(battleTarget, viewTarget, cfg);
        if (viewTarget is not FighterView { BindBattleTarget: { } fighter } view) return;
        f = view;
        Begin(view, fighter);
    }

    public sealed override void Remove()
    {
        if (f is { } view && view != null) End(view);
        base.Remove();
        f = null;
    }

    protected abstract void Begin(FighterView view, Fighter fighter);

    /// <summary>Undoes what the beginning did to the fighter.</summary>
    protected abstract void End(FighterView view);

    protected override void OnDestroy()
    {
        f = null;
        base.OnDestroy();
    }
}
