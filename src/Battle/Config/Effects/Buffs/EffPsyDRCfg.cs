/// <summary>
/// Binds a row to EffPsyDR and reads no parameters itself.
/// </summary>
public sealed class EffPsyDRCfg(battle_effect_cfg row) : EffectCfg<EffPsyDR>(row);
