/// <summary>
/// Binds a row to EffCannotBeSelected and reads no parameters itself.
/// </summary>
public sealed class EffCannotBeSelectedCfg(battle_effect_cfg row) : EffectCfg<EffCannotBeSelected>(row);
