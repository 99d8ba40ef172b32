/*
 * Binds a row to EffAtkDown, passing Disappear as its refusals.
 */
using static BattleDef;

public sealed class EffAtkDownCfg(battle_effect_cfg row) : EffectCfg<EffAtkDown>(row, refusals: EFightState.Disappear);
