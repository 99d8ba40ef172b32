/// <summary>
/// Makes EffRecordAttributeDmg effects from four required parameters: two whole numbers, then two
/// unscaled percentages. Three parameters are too few and make all four read as 0. No damage
/// switches are passed on.
/// </summary>
public sealed class EffRecordAttributeDmgCfg : EffectCfg<EffRecordAttributeDmg>
{
    public readonly int RecordIndex;
    public readonly int RecordType;
    public readonly double Percent;
    public readonly double LimitPercentAtk;

    public EffRecordAttributeDmgCfg(battle_effect_cfg row) : base(row, 4)
    {
        RecordIndex = Whole(0);
        RecordType = Whole(1);
        Percent = Plain(2);
        LimitPercentAtk = Plain(3);
    }

    protected override void Fill(EffRecordAttributeDmg effect)
    {
        effect.RecordIndex = RecordIndex;
        effect.RecordType = RecordType;
        effect.Percent = Percent;
        effect.LimitPercentAtk = LimitPercentAtk;
    }
}
