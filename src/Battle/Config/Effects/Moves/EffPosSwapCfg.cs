/*
 * Makes EffPosSwap effects without parameters, checking only the target's states.
 */
using static BattleDef;

public sealed class EffPosSwapCfg(battle_effect_cfg row) : EffectCfg<EffPosSwap>(row, 0, EFightState.Disappear, EFightState.Hold, EFightState.HoldEX);
