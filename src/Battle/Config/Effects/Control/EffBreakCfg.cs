/// <summary>
/// Binds a row to EffBreak and reads no parameters itself.
/// </summary>
public sealed class EffBreakCfg(battle_effect_cfg row) : EffectCfg<EffBreak>(row);
