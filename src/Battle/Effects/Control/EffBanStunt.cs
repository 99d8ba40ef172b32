using static BattleDef;

public sealed class EffBanStunt() : FighterStateEffect(EFightState.BanStunt, isForLiving: true);
