/// <summary>Configures an effect that does nothing: what rows of an unknown kind become.</summary>
public sealed class EffNoneCfg(battle_effect_cfg row) : EffectCfg<EffNone>(row)
{
    public readonly long UpValue;
}

/// <summary>Does nothing itself: it counts, shows and has follow-up effects.</summary>
public sealed class EffNone : BaseEffect
{
}
