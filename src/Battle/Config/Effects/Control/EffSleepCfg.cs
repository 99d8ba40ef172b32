/// <summary>
/// Binds a row to EffSleep and reads no parameters itself.
/// </summary>
public sealed class EffSleepCfg(battle_effect_cfg row) : EffectCfg<EffSleep>(row);
