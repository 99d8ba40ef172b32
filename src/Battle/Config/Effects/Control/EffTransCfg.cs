/// <summary>
/// Makes EffTrans effects through the inherited Create, with nothing extra to fill in.
/// </summary>
public sealed class EffTransCfg(battle_effect_cfg row) : EffectCfg<EffTrans>(row);
