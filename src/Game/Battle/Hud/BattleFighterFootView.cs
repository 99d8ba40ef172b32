/// <summary>The marks under the fighters.</summary>
public sealed partial class BattleFighterFootView : Component
{
    public void HideFoot(FighterView f) { }
}
