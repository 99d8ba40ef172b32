using static BattleDef;

/// <summary>A part of the figure glows.</summary>
public sealed class EffEmissionView : EffFighterView
{
    private readonly Subscriptions heard = new();

    protected override void Begin(FighterView view, Fighter fighter)
    {
        if (ModelOf(view) is { } model) EffectManager.Instance.PlayEffect(Game.Effects.EffectType.ET_EMISSION, model, BaseCfg!.EffNodeSelf, FindPath()); // just bound
        heard.Add(fighter.Scene?.Battle, EBattleStateView.StillFrameStart, OnStillFrameStart);
        heard.Add(fighter.Scene?.Battle, EBattleStateView.StillFrameEnd, OnStillFrameEnd);
    }

    protected override void End(FighterView view)
    {
        if (ModelOf(view) is { } model && BaseCfg is { } row) EffectManager.Instance.OnOrCloseEffect(model, row.EffNodeSelf, Game.Effects.EffectType.ET_EMISSION);
        heard.End();
    }

    /// <summary>The one that is on.</summary>
    private static Node? ModelOf(FighterView view)
    {
        if (view.Loaded != null && view.Loaded.Active) return view.Loaded;
        return view.TransLoaded != null && view.TransLoaded.Active ? view.TransLoaded : null;
    }

    private void OnStillFrameStart()
    {
        if (f is { BindBattleTarget.IsInStillFrame: false } view && ModelOf(view) is { } model && BaseCfg is { } row)
            EffectManager.Instance.StopEffect(model, row.EffNodeSelf, Game.Effects.EffectType.ET_EMISSION);
    }

    private void OnStillFrameEnd()
    {
        if (f is { } view && ModelOf(view) is { } model && BaseCfg is { } row)
            EffectManager.Instance.RecoverEffect(model, row.EffNodeSelf, Game.Effects.EffectType.ET_EMISSION);
    }
}
