public sealed class BattleCommonEffect;
