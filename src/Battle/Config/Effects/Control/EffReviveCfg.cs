/// <summary>
/// Binds a row to EffRevive and reads no parameters itself.
/// </summary>
public sealed class EffReviveCfg(battle_effect_cfg row) : EffectCfg<EffRevive>(row);
