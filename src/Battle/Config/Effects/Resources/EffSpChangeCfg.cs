/// <summary>
/// Reads the SP change from parameter 0 through Rounded, and Fill hands it on.
/// </summary>
public sealed class EffSpChangeCfg : EffectCfg<EffSpChange>
{
    public readonly long SpChangeValue;

    public EffSpChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        SpChangeValue = Rounded(0);
    }

    protected override void Fill(EffSpChange effect) => effect.SpChangeValue = SpChangeValue;
}
