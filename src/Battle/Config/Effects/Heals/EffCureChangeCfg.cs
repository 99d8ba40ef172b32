/// <summary>
/// Makes EffCureChange effects; neither parameters nor target states matter here.
/// </summary>
public sealed class EffCureChangeCfg(battle_effect_cfg row) : EffectCfg<EffCureChange>(row);
