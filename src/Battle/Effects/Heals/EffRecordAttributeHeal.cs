/*
 * Heals by a value read from a recorded fighter and kept in FirstHeal. TryPrepare fills it before
 * HealBase is used, LimitHeal caps the result, and OnEnd empties it for the next use.
 */
using static BattleDef;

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

/// <summary>Heals by an attribute of the fighter that the author has recorded, as it was at the first heal.</summary>
public sealed class EffRecordAttributeHeal : DirectHealEffect
{
    public int RecordIndex;
    public int RecordType;
    public double EffHpPercent;
    public double LimitPercentAtk;

    private long FirstHeal;

    protected override double HealPercent => EffHpPercent;

    protected override long HealBase => FirstHeal;

    public override void OnEnd()
    {
        base.OnEnd();
        FirstHeal = 0;
    }

    protected override bool TryPrepare()
    {
        // Only a value of 1 or more is kept; after a 0 the fighter is read again next time.
        if (FirstHeal >= 1) return true;
        if (FindRecorded(RecordIndex) is not { } recorded) return false;
        // An unreadable attribute leaves the value as it was, and the heal still goes on.
        FirstHeal = ReadRecorded(recorded, RecordType) ?? FirstHeal;
        return true;
    }

    protected override long LimitHeal(long heal, int diff)
    {
        // A negative attack counts as 0. With 0.5, an attack of 200 and a diff of 2 the limit is
        // 200 before Fixed.
        var limit = LimitPercentAtk * Math.Max(0, AttackProps![(int)EFightProp.Atk]) * diff; // taken when the effect began
        return Math.Min(heal, (long)BattleScene.Fixed(limit));
    }
}
