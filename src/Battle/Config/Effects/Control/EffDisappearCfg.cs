/// <summary>
/// Binds a row to EffDisappear and reads no parameters itself.
/// </summary>
public sealed class EffDisappearCfg(battle_effect_cfg row) : EffectCfg<EffDisappear>(row);
