/// <summary>
/// Binds a row to EffHide and reads no parameters itself.
/// </summary>
public sealed class EffHideCfg(battle_effect_cfg row) : EffectCfg<EffHide>(row);
