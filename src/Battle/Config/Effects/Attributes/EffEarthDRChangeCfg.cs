/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffEarthDRChange as
/// its DrChangePercent.
/// </summary>
public sealed class EffEarthDRChangeCfg : EffectCfg<EffEarthDRChange>
{
    public readonly long DrChangePercent;

    public EffEarthDRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DrChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffEarthDRChange effect) => effect.DrChangePercent = DrChangePercent;
}
