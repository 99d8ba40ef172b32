/*
 * Keeps its bearer in the ControlByAi state from begin to end.
 */
using static BattleDef;

public sealed class EffControlByAiCfg(battle_effect_cfg row) : EffectCfg<EffControlByAi>(row);

public sealed class EffControlByAi() : FighterStateEffect(EFightState.ControlByAi);
