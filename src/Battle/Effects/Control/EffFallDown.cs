using static BattleDef;

public sealed class EffFallDownCfg(battle_effect_cfg row) : EffectCfg<EffFallDown>(row, refusals: EFightState.Disappear);

/// <summary>Fallen. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffFallDown : BaseEffect;
