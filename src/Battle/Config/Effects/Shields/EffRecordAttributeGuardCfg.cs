/// <summary>
/// Reads which record to use, its type, DmgDR and a limit percentage from four parameters in that
/// order, and Fill hands them on.
/// </summary>
public sealed class EffRecordAttributeGuardCfg : EffectCfg<EffRecordAttributeGuard>
{
    public readonly int RecordIndex;
    public readonly int RecordType;
    public readonly double DmgDR;
    public readonly double LimitPercentAtk;

    public EffRecordAttributeGuardCfg(battle_effect_cfg row) : base(row, 4)
    {
        // The position in the row decides the meaning, so these indexes must match the table.
        RecordIndex = Whole(0);
        RecordType = Whole(1);
        DmgDR = Plain(2);
        LimitPercentAtk = Plain(3);
    }

    protected override void Fill(EffRecordAttributeGuard effect)
    {
        effect.RecordIndex = RecordIndex;
        effect.RecordType = RecordType;
        effect.DmgDR = DmgDR;
        effect.LimitPercentAtk = LimitPercentAtk;
    }
}
