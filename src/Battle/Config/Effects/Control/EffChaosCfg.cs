/// <summary>
/// Binds a row to EffChaos and reads no parameters itself.
/// </summary>
public sealed class EffChaosCfg(battle_effect_cfg row) : EffectCfg<EffChaos>(row);
