public sealed class EffSignCfg(battle_effect_cfg row) : EffectCfg<EffSign>(row);

/// <summary>Marked. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffSign : BaseEffect;
