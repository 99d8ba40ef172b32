/*
 * Breaks and stuns its bearer through HitStunEffect, under the Freeze state.
 */
using static BattleDef;

public sealed class EffFreezeCfg(battle_effect_cfg row) : EffectCfg<EffFreeze>(row);

public sealed class EffFreeze() : HitStunEffect(EFightState.Freeze);
