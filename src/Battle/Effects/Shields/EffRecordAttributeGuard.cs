/*
 * Sizes a shield from one attribute of a recorded fighter, chosen by RecordIndex and RecordType,
 * and caps it by the author's attack.
 */
using static BattleDef;

public sealed class EffRecordAttributeGuardCfg : EffectCfg<EffRecordAttributeGuard>
{
    public readonly int RecordIndex;
    public readonly int RecordType;
    public readonly double DmgDR;
    public readonly double LimitPercentAtk;

    public EffRecordAttributeGuardCfg(battle_effect_cfg row) : base(row, 4)
    {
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

/// <summary>A shield by an attribute of the fighter that the author has recorded.</summary>
public sealed class EffRecordAttributeGuard : BaseGuardEffect
{
    public int RecordIndex;
    public int RecordType;
    public double LimitPercentAtk;

    public override long CaculateDmgDR()
    {
        // Returns before Enlarge, so a missing record spends no use of the bearer's shield bonus.
        if (FindRecorded(RecordIndex) is not { } recorded) return 0;

        var most = LimitPercentAtk * Math.Max(0, AttackProps![(int)EFightProp.Atk]); // taken before the size is asked
        // The cap comes after the bonus: 900 raised by half is 1350, and a cap of 1200 leaves
        // 1200.
        return Enlarge(DmgDR * (ReadRecorded(recorded, RecordType) ?? 0), most);
    }
}
