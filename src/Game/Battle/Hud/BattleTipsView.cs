/// <summary>Lets numbers and short words float over the fighters.</summary>
public sealed partial class BattleTipsView : Component
{
    public void AddUiTips(FighterView? f, string tipsIcon, string tipsParentPoint) { }
}
