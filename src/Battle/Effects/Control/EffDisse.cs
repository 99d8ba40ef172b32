/*
 * Breaks and stuns its bearer through HitStunEffect, under the Dizz state.
 */
using static BattleDef;

public sealed class EffDisseCfg(battle_effect_cfg row) : EffectCfg<EffDisse>(row);

public sealed class EffDisse() : HitStunEffect(EFightState.Dizz);
