public sealed class EffChaosCfg(battle_effect_cfg row) : EffectCfg<EffChaos>(row);

/// <summary>Confused. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffChaos : BaseEffect;
