/// <summary>
/// Reads parameter 0 as a whole number, which Fill hands to EffRecordAttribute as its RecordIndex.
/// </summary>
public sealed class EffRecordAttributeCfg : EffectCfg<EffRecordAttribute>
{
    public readonly int RecordIndex;

    public EffRecordAttributeCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecordIndex = Whole(0);
    }

    protected override void Fill(EffRecordAttribute effect) => effect.RecordIndex = RecordIndex;
}
