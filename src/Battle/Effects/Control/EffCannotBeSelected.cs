/*
 * Keeps its bearer in the CannotBeSelected state from begin to end.
 */
using static BattleDef;

public sealed class EffCannotBeSelectedCfg(battle_effect_cfg row) : EffectCfg<EffCannotBeSelected>(row);

public sealed class EffCannotBeSelected() : FighterStateEffect(EFightState.CannotBeSelected);
