public sealed class EffPsyDRCfg(battle_effect_cfg row) : EffectCfg<EffPsyDR>(row);

/// <summary>Changes nothing by itself.</summary>
public sealed class EffPsyDR : BaseEffect;
