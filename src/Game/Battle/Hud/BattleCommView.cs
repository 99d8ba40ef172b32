/// <summary>Speed, auto battle, clock and the other controls of a battle.</summary>
public sealed partial class BattleCommView : Component
{
    public void ShowSkipBtn(bool isShow, int disableTime) { }

    public void ShowSpeedBtn(bool isShow) { }

    public void SetTimeTxtPos(float y) { }
}
