public sealed class EffDispelControlCfg : EffectCfg<EffDispelControl>
{
    public readonly int Count;
    public readonly int DispelControlType;

    public EffDispelControlCfg(battle_effect_cfg row) : base(row, 1)
    {
        Count = Rounded(0);
        DispelControlType = Whole(1);
    }

    protected override void Fill(EffDispelControl effect)
    {
        effect.DispelCount = Count;
        effect.DispelControlType = DispelControlType;
    }
}

/// <summary>Frees the bearer from some controls.</summary>
public sealed class EffDispelControl : BaseEffect
{
    /// <summary>0 takes all.</summary>
    public int DispelCount;
    /// <summary>0 all controls, 1 the hard ones, 2 the soft ones.</summary>
    public int DispelControlType;

    public override void OnBegin() => Bearer?.Effect.ClearEffectControl(true, DispelCount, this, DispelControlType);
}
