/*
 * Binds a row to EffFly2, passing Disappear as its refusals.
 */
using static BattleDef;

public sealed class EffFly2Cfg(battle_effect_cfg row) : EffectCfg<EffFly2>(row, refusals: EFightState.Disappear);
