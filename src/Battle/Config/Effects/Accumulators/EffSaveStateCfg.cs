/// <summary>
/// Carries four whole numbers from an effect row to an EffSaveState. The constructor reads
/// parameters 0 to 3 in field order, and Fill passes them on as ints, not turned into bools.
/// </summary>
public sealed class EffSaveStateCfg : EffectCfg<EffSaveState>
{
    public readonly int IsRecordHp;
    public readonly int IsRecordMp;
    public readonly int HpCanLessReturn;
    public readonly int MpCanLessReturn;

    public EffSaveStateCfg(battle_effect_cfg row) : base(row, 4)
    {
        IsRecordHp = Whole(0);
        IsRecordMp = Whole(1);
        HpCanLessReturn = Whole(2);
        MpCanLessReturn = Whole(3);
    }

    protected override void Fill(EffSaveState effect)
    {
        effect.IsRecordHp = IsRecordHp;
        effect.IsRecordMp = IsRecordMp;
        effect.HpCanLessReturn = HpCanLessReturn;
        effect.MpCanLessReturn = MpCanLessReturn;
    }
}
