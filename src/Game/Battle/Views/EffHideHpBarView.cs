/// <summary>The fighter has no bar over its head.</summary>
public sealed class EffHideHpBarView : EffFighterView
{
    protected override void Begin(FighterView view, Fighter fighter) => ShowBar(view, false);

    protected override void End(FighterView view) => ShowBar(view, true);

    private static void ShowBar(FighterView view, bool isShown)
    {
        if (BattleManager.IsBattleRun && BattleManager.Inst.View is { } ui && ui != null && ui.fighterTopView != null) ui.fighterTopView.SetHideHpBarView(view, isShown);
    }
}
