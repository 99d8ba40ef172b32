/*
 * Keeps the BanStunt state on its bearer through FighterStateEffect.
 */
using static BattleDef;

public sealed class EffBanStuntCfg(battle_effect_cfg row) : EffectCfg<EffBanStunt>(row);

public sealed class EffBanStunt() : FighterStateEffect(EFightState.BanStunt, isForLiving: true);
