/// <summary>
/// Binds a row to EffSilent and reads no parameters itself.
/// </summary>
public sealed class EffSilentCfg(battle_effect_cfg row) : EffectCfg<EffSilent>(row);
