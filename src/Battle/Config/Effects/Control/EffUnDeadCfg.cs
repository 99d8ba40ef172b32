/// <summary>
/// Makes EffUnDead effects from a row whose parameters are not read.
/// </summary>
public sealed class EffUnDeadCfg(battle_effect_cfg row) : EffectCfg<EffUnDead>(row);
