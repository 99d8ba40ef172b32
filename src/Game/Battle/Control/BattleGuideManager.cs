public sealed partial class BattleGuideManager
{
    public void OnUpdate() { }
}
