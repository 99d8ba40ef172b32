/// <summary>
/// Binds a row to EffSaveBuffID and reads no parameters itself.
/// </summary>
public sealed class EffSaveBuffIDCfg(battle_effect_cfg row) : EffectCfg<EffSaveBuffID>(row);
