/// <summary>
/// Converts parameter 0 with TenThousandths, so the percentage is kept and handed on as a long.
/// </summary>
public sealed class EffSpRecoverChangeCfg : EffectCfg<EffSpRecoverChange>
{
    public readonly long ChangePercent;

    public EffSpRecoverChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffSpRecoverChange effect) => effect.ChangePercent = ChangePercent;
}
