public sealed class EffHideCfg(battle_effect_cfg row) : EffectCfg<EffHide>(row);

/// <summary>Hidden. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffHide : BaseEffect;
