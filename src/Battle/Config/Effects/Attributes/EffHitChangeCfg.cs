/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffHitChange as
/// HitRate.
/// </summary>
public sealed class EffHitChangeCfg : EffectCfg<EffHitChange>
{
    public readonly long HitRate;

    public EffHitChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        HitRate = TenThousandths(0);
    }

    protected override void Fill(EffHitChange effect) => effect.HitRate = HitRate;
}
