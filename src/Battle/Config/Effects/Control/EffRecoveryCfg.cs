/// <summary>
/// Binds a row to EffRecovery and reads no parameters itself.
/// </summary>
public sealed class EffRecoveryCfg(battle_effect_cfg row) : EffectCfg<EffRecovery>(row);
