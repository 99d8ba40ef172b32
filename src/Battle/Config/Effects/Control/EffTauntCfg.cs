/// <summary>
/// Makes EffTaunt effects without reading parameters or refusing any target state.
/// </summary>
public sealed class EffTauntCfg(battle_effect_cfg row) : EffectCfg<EffTaunt>(row);
