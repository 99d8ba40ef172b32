using static BattleDef;

public sealed class EffFly2Cfg(battle_effect_cfg row) : EffectCfg<EffFly2>(row, refusals: EFightState.Disappear);

/// <summary>Flying. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffFly2 : BaseEffect;
