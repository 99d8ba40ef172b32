public sealed class EffReviveCfg(battle_effect_cfg row) : EffectCfg<EffRevive>(row);

/// <summary>To be revived. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffRevive : BaseEffect;
