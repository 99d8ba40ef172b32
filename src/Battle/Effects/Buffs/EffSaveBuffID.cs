public sealed class EffSaveBuffIDCfg(battle_effect_cfg row) : EffectCfg<EffSaveBuffID>(row);

/// <summary>Changes nothing by itself.</summary>
public sealed class EffSaveBuffID : BaseEffect;
