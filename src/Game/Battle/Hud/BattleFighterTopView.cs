/// <summary>The bars over the fighters.</summary>
public sealed partial class BattleFighterTopView : Component
{
    public void Init() { }

    public void SetHpView(FighterView? f) { }

    public void HideHp(FighterView f) { }

    public void ShowHp(FighterView f) { }

    public void RefreshHP(FighterView f) { }

    public void SetHideHpBarView(FighterView f, bool show) { }

    public BattleFighterTopItem? GetFighterTopItem(FighterView? f) => null;
}
