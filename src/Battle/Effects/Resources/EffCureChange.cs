public sealed class EffCureChangeCfg(battle_effect_cfg row) : EffectCfg<EffCureChange>(row);

/// <summary>Does nothing itself: it counts, shows and has follow-up effects.</summary>
public sealed class EffCureChange : BaseEffect
{
}
