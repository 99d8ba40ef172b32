/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffMpRecoverChange as
/// its ChangePercent.
/// </summary>
public sealed class EffMpRecoverChangeCfg : EffectCfg<EffMpRecoverChange>
{
    public readonly long ChangePercent;

    public EffMpRecoverChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffMpRecoverChange effect) => effect.ChangePercent = ChangePercent;
}
