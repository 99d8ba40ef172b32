/// <summary>
/// Binds a row to EffControlByAi and reads no parameters itself.
/// </summary>
public sealed class EffControlByAiCfg(battle_effect_cfg row) : EffectCfg<EffControlByAi>(row);
