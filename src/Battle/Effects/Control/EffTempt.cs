/*
 * Holds the Tempt state; a fighter dead at the beginning doesn't get it.
 */
using static BattleDef;

public sealed class EffTemptCfg(battle_effect_cfg row) : EffectCfg<EffTempt>(row);

public sealed class EffTempt() : FighterStateEffect(EFightState.Tempt, isForLiving: true);
