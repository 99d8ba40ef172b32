/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffAllSpeedChange as
/// its IncreasePercent.
/// </summary>
public sealed class EffAllSpeedChangeCfg : EffectCfg<EffAllSpeedChange>
{
    public readonly long IncreasePercent;

    public EffAllSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffAllSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}
