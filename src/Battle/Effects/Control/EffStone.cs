using static BattleDef;

public sealed class EffStone() : HitStunEffect(EFightState.Stone);
