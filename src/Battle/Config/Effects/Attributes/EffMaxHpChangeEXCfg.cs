/// <summary>
/// Reads parameter 0 as EffMaxHpChangeCfg does, through TenThousandths, but fills an
/// EffMaxHpChangeEX with it.
/// </summary>
public sealed class EffMaxHpChangeEXCfg : EffectCfg<EffMaxHpChangeEX>
{
    public readonly long AddPercent;

    public EffMaxHpChangeEXCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffMaxHpChangeEX effect) => effect.AddPercent = AddPercent;
}
