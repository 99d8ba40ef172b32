/*
 * Holds the Disarm state; a fighter dead at the beginning doesn't get it.
 */
using static BattleDef;

public sealed class EffDisarmCfg(battle_effect_cfg row) : EffectCfg<EffDisarm>(row);

public sealed class EffDisarm() : FighterStateEffect(EFightState.Disarm, isForLiving: true);
