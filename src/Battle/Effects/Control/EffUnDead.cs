/*
 * Keeps its bearer in the UnDead state from begin to end.
 */
using static BattleDef;

public sealed class EffUnDeadCfg(battle_effect_cfg row) : EffectCfg<EffUnDead>(row);

public sealed class EffUnDead() : FighterStateEffect(EFightState.UnDead);
