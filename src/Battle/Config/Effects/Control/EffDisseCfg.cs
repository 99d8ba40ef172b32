/// <summary>
/// Binds a row to EffDisse and reads no parameters itself.
/// </summary>
public sealed class EffDisseCfg(battle_effect_cfg row) : EffectCfg<EffDisse>(row);
