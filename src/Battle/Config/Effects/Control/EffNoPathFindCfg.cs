/// <summary>
/// Binds a row to EffNoPathFind and reads no parameters itself.
/// </summary>
public sealed class EffNoPathFindCfg(battle_effect_cfg row) : EffectCfg<EffNoPathFind>(row);
