/// <summary>
/// Reads SharePercent once from parameter 0 and hands it to each EffShareHeal.
/// </summary>
public sealed class EffShareHealCfg : EffectCfg<EffShareHeal>
{
    public readonly double SharePercent;

    public EffShareHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        SharePercent = Plain(0);
    }

    protected override void Fill(EffShareHeal effect) => effect.SharePercent = SharePercent;
}
