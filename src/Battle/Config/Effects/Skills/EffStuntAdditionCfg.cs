/// <summary>
/// Reads no parameters of its own and relies on the base class.
/// </summary>
public sealed class EffStuntAdditionCfg(battle_effect_cfg row) : EffectCfg<EffStuntAddition>(row);
