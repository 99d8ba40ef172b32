using static BattleDef;

public sealed class EffTempt() : FighterStateEffect(EFightState.Tempt, isForLiving: true);
