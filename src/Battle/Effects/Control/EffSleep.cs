public sealed class EffSleepCfg(battle_effect_cfg row) : EffectCfg<EffSleep>(row);

/// <summary>Asleep. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffSleep : BaseEffect;
