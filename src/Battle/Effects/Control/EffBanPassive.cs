/*
 * Keeps the BanPassive state on its bearer through FighterStateEffect.
 */
using static BattleDef;

public sealed class EffBanPassiveCfg(battle_effect_cfg row) : EffectCfg<EffBanPassive>(row);

public sealed class EffBanPassive() : FighterStateEffect(EFightState.BanPassive, isForLiving: true);
