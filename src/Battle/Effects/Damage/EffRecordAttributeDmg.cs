/// <summary>
/// Deals damage by an attribute of a recorded fighter, measured once and reused for later hits
/// until OnEnd forgets it.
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

/// <summary>Damage by an attribute of the fighter that the author has recorded, as it was at the first hit.</summary>
public sealed class EffRecordAttributeDmg : BaseDamageEffect
{
    /// <summary>
    /// Negative, so that a measured 0 still counts as taken.
    /// </summary>
    private const double NotTaken = -1;

    public int RecordIndex;
    public int RecordType;
    public double Percent;
    public double LimitPercentAtk;

    private double FirstDmg2 = NotTaken;

    public override void OnEnd()
    {
        base.OnEnd();
        FirstDmg2 = NotTaken;
    }

    public override double CaculateDmg1_2(int diff)
    {
        if (BattleUtils.GreaterEqual(FirstDmg2, 0)) return FirstDmg2 * diff;
        // Returns without storing, so the next hit looks for the fighter again.
        if (FindRecorded(RecordIndex) is not { } recorded || !(Percent > 0)) return 0;
        // Stored without diff, which may differ from hit to hit. An attribute of 800 at 0.5 stores
        // 400, and a diff of 2 gives 800. An attribute that can't be read counts as 0.
        FirstDmg2 = Percent * (ReadRecorded(recorded, RecordType) ?? 0);
        return FirstDmg2 * diff;
    }

    /// <summary>
    /// Follows the present attack, unlike the stored amount: attack 1000 at 0.3 with a diff of 2
    /// caps at 600.
    /// </summary>
    public override double LimitDmg5(double dmg5, int diff) => Math.Min(dmg5, Math.Max(0, attackAtk) * LimitPercentAtk * diff);
}
