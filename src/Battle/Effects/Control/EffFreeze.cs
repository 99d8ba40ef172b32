using static BattleDef;

public sealed class EffFreeze() : HitStunEffect(EFightState.Freeze);
