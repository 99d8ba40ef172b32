/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffGuardPercent as
/// AddPercent.
/// </summary>
public sealed class EffGuardPercentCfg : EffectCfg<EffGuardPercent>
{
    public readonly long AddPercent;

    public EffGuardPercentCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffGuardPercent effect) => effect.AddPercent = AddPercent;
}
