/// <summary>
/// Binds a row to EffBanStunt and reads no parameters itself.
/// </summary>
public sealed class EffBanStuntCfg(battle_effect_cfg row) : EffectCfg<EffBanStunt>(row);
