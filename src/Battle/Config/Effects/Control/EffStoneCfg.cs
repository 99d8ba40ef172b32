/// <summary>
/// Binds a row to EffStone and reads no parameters itself.
/// </summary>
public sealed class EffStoneCfg(battle_effect_cfg row) : EffectCfg<EffStone>(row);
