/// <summary>
/// Binds a row to EffCostChange and reads no parameters itself.
/// </summary>
public sealed class EffCostChangeCfg(battle_effect_cfg row) : EffectCfg<EffCostChange>(row);
