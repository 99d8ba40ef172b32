/// <summary>
/// Reads UpValue once from parameter 0 and copies it unscaled to each EffHematophagia.
/// </summary>
public sealed class EffHematophagiaCfg : EffectCfg<EffHematophagia>
{
    public readonly double UpValue;

    public EffHematophagiaCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagia effect) => effect.UpValue = UpValue;
}
