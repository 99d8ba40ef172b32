public sealed class EffRecordAttributeCfg : EffectCfg<EffRecordAttribute>
{
    public readonly int RecordIndex;

    public EffRecordAttributeCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecordIndex = Whole(0);
    }

    protected override void Fill(EffRecordAttribute effect) => effect.RecordIndex = RecordIndex;
}

/// <summary>The author remembers the bearer under a number, for effects that take their amounts from it.</summary>
public sealed class EffRecordAttribute : BaseEffect
{
    public int RecordIndex;
    public Fighter? Defense;

    private bool IsRecorded => Attack != null && Defense != null && !ReferenceEquals(Attack, Defense);

    public override void OnBegin()
    {
        Defense = Bearer;
        if (IsRecorded)
            Attack!.Data.RecordAttributeFighter[RecordIndex] = Defense!.Uid; // both are there
    }

    /// <summary>A record that a later effect has taken over stays.</summary>
    public override void OnEnd()
    {
        if (IsRecorded && Attack!.Data?.RecordAttributeFighter is { } records && records.GetValueOrDefault(RecordIndex) == Defense!.Uid)
            records.Remove(RecordIndex);
        Attack = Defense = null;
    }

    public override void OnExEnd() => Attack = Defense = null;
}
