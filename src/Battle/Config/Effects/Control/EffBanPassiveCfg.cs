/// <summary>
/// Binds a row to EffBanPassive and reads no parameters itself.
/// </summary>
public sealed class EffBanPassiveCfg(battle_effect_cfg row) : EffectCfg<EffBanPassive>(row);
