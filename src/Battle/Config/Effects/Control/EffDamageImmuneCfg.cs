/// <summary>
/// Binds a row to EffDamageImmune and reads no parameters itself.
/// </summary>
public sealed class EffDamageImmuneCfg(battle_effect_cfg row) : EffectCfg<EffDamageImmune>(row);
