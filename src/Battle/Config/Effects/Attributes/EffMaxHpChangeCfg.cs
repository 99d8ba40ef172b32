/// <summary>
/// Reads parameter 0 through TenThousandths into a long, which Fill hands to EffMaxHpChange as
/// AddPercent.
/// </summary>
public sealed class EffMaxHpChangeCfg : EffectCfg<EffMaxHpChange>
{
    public readonly long AddPercent;

    public EffMaxHpChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffMaxHpChange effect) => effect.AddPercent = AddPercent;
}
