/// <summary>
/// Binds a row to EffHoldEX and reads no parameters itself.
/// </summary>
public sealed class EffHoldEXCfg(battle_effect_cfg row) : EffectCfg<EffHoldEX>(row);
