public sealed class BattleHubBubbleManager;
