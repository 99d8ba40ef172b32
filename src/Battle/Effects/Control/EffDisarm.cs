using static BattleDef;

public sealed class EffDisarm() : FighterStateEffect(EFightState.Disarm, isForLiving: true);
