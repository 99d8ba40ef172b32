/// <summary>
/// Makes EffTempt effects; the row needs no parameters and no state refuses.
/// </summary>
public sealed class EffTemptCfg(battle_effect_cfg row) : EffectCfg<EffTempt>(row);
