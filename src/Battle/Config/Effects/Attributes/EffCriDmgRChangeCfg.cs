/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffCriDmgRChange
/// unchanged.
/// </summary>
public sealed class EffCriDmgRChangeCfg : EffectCfg<EffCriDmgRChange>
{
    public readonly long CriDmgRPercent;

    public EffCriDmgRChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        CriDmgRPercent = TenThousandths(0);
    }

    protected override void Fill(EffCriDmgRChange effect) => effect.CriDmgRPercent = CriDmgRPercent;
}
