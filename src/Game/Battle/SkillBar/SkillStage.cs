/// <summary>Clears the screen for a great skill: the panels leave, the floating layer keeps its place.</summary>
internal static class SkillStage
{
    private const float Away = 3000;

    private static BattleManager Manager => BattleManager.Inst;

    /// <summary>Every call with false needs one with true.</summary>
    public static void ShowInterface(bool isShown)
    {
        if (!BattleManager.IsBattleRun || Manager.View is not { } view || view == null) return;
        var way = new Vector2(0, isShown ? -Away : Away);
        if (view.Transform is UiRect root) root.AnchoredPosition += way;
        if (view.TipsView is { } tips && tips != null)
        {
            ((UiRect)tips.Transform).AnchoredPosition -= way;
            tips.SetDamageBarActive(isShown);
            tips.SetBreakBarActive(isShown);
        }
        if (view.fighterTopView is not { } bars || bars == null) return;
        if (isShown) bars.ShowAllHP();
        else bars.HideAllHP();
    }
}
