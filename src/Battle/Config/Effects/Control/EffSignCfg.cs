/// <summary>
/// Binds a row to EffSign and reads no parameters itself.
/// </summary>
public sealed class EffSignCfg(battle_effect_cfg row) : EffectCfg<EffSign>(row);
