/// <summary>
/// Binds a row to EffGod and reads no parameters itself.
/// </summary>
public sealed class EffGodCfg(battle_effect_cfg row) : EffectCfg<EffGod>(row);
