/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffPublicSpeedChange
/// as its IncreasePercent.
/// </summary>
public sealed class EffPublicSpeedChangeCfg : EffectCfg<EffPublicSpeedChange>
{
    public readonly long IncreasePercent;

    public EffPublicSpeedChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        IncreasePercent = TenThousandths(0);
    }

    protected override void Fill(EffPublicSpeedChange effect) => effect.IncreasePercent = IncreasePercent;
}
