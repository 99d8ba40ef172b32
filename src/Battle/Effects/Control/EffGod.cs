public sealed class EffGodCfg(battle_effect_cfg row) : EffectCfg<EffGod>(row);

/// <summary>Godlike. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffGod : BaseEffect;
