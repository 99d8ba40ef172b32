public sealed class BattleStillFrameEffect;
