public sealed class EffCostChangeCfg(battle_effect_cfg row) : EffectCfg<EffCostChange>(row);

/// <summary>Changes nothing by itself.</summary>
public sealed class EffCostChange : BaseEffect;
