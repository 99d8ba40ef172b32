/// <summary>
/// Loads a count, read with Rounded, and a control type for an EffDispelControl, where the count is
/// called DispelCount.
/// </summary>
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
