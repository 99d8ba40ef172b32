/*
 * Binds a row to EffFallDown, passing Disappear as its refusals.
 */
using static BattleDef;

public sealed class EffFallDownCfg(battle_effect_cfg row) : EffectCfg<EffFallDown>(row, refusals: EFightState.Disappear);
