/// <summary>
/// Makes EffRecordAttributeHeal effects from two whole numbers, which choose the record, and two
/// unscaled percentages. All four are required: a row with three reads as 0 throughout, the record
/// index included.
/// </summary>
public sealed class EffRecordAttributeHealCfg : EffectCfg<EffRecordAttributeHeal>
{
    public readonly int RecordIndex;
    public readonly int RecordType;
    public readonly double EffHpPercent;
    public readonly double LimitPercentAtk;

    public EffRecordAttributeHealCfg(battle_effect_cfg row) : base(row, 4)
    {
        RecordIndex = Whole(0);
        RecordType = Whole(1);
        EffHpPercent = Plain(2);
        LimitPercentAtk = Plain(3);
    }

    protected override void Fill(EffRecordAttributeHeal effect)
    {
        effect.RecordIndex = RecordIndex;
        effect.RecordType = RecordType;
        effect.EffHpPercent = EffHpPercent;
        effect.LimitPercentAtk = LimitPercentAtk;
    }
}
