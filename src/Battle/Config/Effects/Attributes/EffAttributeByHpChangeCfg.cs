/// <summary>
/// Loads an hp percent and a run of property pairs, type then percent, for an
/// EffAttributeByHpChange.
/// </summary>
public sealed class EffAttributeByHpChangeCfg : EffectCfg<EffAttributeByHpChange>
{
    public readonly double HpPercent;
    public readonly int[] PropsType;
    public readonly double[] PropsPercent;

    public EffAttributeByHpChangeCfg(battle_effect_cfg row) : base(row, 3)
    {
        HpPercent = Plain(0);
        // Five parameters give (5 - 1) / 2 = 2 pairs, at 1 and 2, then 3 and 4; a sixth is
        // dropped.
        var count = Math.Max(0, ParamCount - 1) / 2;
        PropsType = new int[count];
        PropsPercent = new double[count];
        for (var i = 0; i < count; i++)
        {
            PropsType[i] = Whole(1 + (2 * i));
            PropsPercent[i] = Plain(2 + (2 * i));
        }
    }

    protected override void Fill(EffAttributeByHpChange effect)
    {
        effect.HpPercent = HpPercent;
        effect.PropsType = PropsType;
        effect.PropsPercent = PropsPercent;
    }
}
