public sealed class EffRecoveryCfg(battle_effect_cfg row) : EffectCfg<EffRecovery>(row);

/// <summary>Recovering. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffRecovery : BaseEffect;
