using static BattleDef;

public sealed class EffBanPassive() : FighterStateEffect(EFightState.BanPassive, isForLiving: true);
