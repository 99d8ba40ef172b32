/// <summary>The panel of the paused battle.</summary>
public sealed class BattleSettingView : Component;
