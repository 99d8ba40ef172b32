using static BattleDef;

/// <summary>A shield by an attribute of the fighter that the author has recorded.</summary>
public sealed class EffRecordAttributeGuard : BaseGuardEffect
{
    public int RecordIndex;
    public int RecordType;
    public double LimitPercentAtk;

    public override long CaculateDmgDR()
    {
        if (FindRecorded(RecordIndex) is not { } recorded)
            return 0;

        var most = LimitPercentAtk * Math.Max(0, AttackProps![(int)EFightProp.Atk]); // taken before the size is asked
        return Enlarge(DmgDR * (ReadRecorded(recorded, RecordType) ?? 0), most);
    }
}
