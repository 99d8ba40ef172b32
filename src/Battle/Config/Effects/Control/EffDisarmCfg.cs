/// <summary>
/// Binds a row to EffDisarm and reads no parameters itself.
/// </summary>
public sealed class EffDisarmCfg(battle_effect_cfg row) : EffectCfg<EffDisarm>(row);
