/// <summary>
/// Binds a row to EffFreeze and reads no parameters itself.
/// </summary>
public sealed class EffFreezeCfg(battle_effect_cfg row) : EffectCfg<EffFreeze>(row);
