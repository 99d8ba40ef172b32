/// <summary>
/// Loads what an EffChangeState needs: two whole numbers for hp and mp, then the lower limits of
/// self and of target. The constructor reads parameters 0 to 5 in field order and Fill copies them
/// across.
/// </summary>
public sealed class EffChangeStateCfg : EffectCfg<EffChangeState>
{
    public readonly int IsChangeHp;
    public readonly int IsChangeMp;
    public readonly double SelfHpLowerLimitPercent;
    public readonly int SelfMpLowerLimit;
    public readonly double TargetHpLowerLimitPercent;
    public readonly int TargetMpLowerLimit;

    public EffChangeStateCfg(battle_effect_cfg row) : base(row, 6)
    {
        IsChangeHp = Whole(0);
        IsChangeMp = Whole(1);
        // Hp limits are doubles and mp limits ints, so each pair mixes Plain and Whole.
        SelfHpLowerLimitPercent = Plain(2);
        SelfMpLowerLimit = Whole(3);
        TargetHpLowerLimitPercent = Plain(4);
        TargetMpLowerLimit = Whole(5);
    }

    protected override void Fill(EffChangeState effect)
    {
        effect.IsChangeHp = IsChangeHp;
        effect.IsChangeMp = IsChangeMp;
        effect.SelfHpLowerLimitPercent = SelfHpLowerLimitPercent;
        effect.SelfMpLowerLimit = SelfMpLowerLimit;
        effect.TargetHpLowerLimitPercent = TargetHpLowerLimitPercent;
        effect.TargetMpLowerLimit = TargetMpLowerLimit;
    }
}
