public sealed partial class NormalBattleView : Component;
