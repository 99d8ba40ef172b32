/// <summary>
/// Binds a row to EffHold and reads no parameters itself.
/// </summary>
public sealed class EffHoldCfg(battle_effect_cfg row) : EffectCfg<EffHold>(row);
