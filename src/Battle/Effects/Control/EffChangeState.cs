/*
 * Swaps shares of hit points and amounts of MP between author and bearer, once, when the effect
 * begins. Each swap has its own switch, which is on only at 1, and each side has a lower limit for
 * what it receives. Nothing is swapped back at the end; OnEnd only lets go of the two fighters.
 */
using static BattleDef;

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

/// <summary>Author and bearer exchange their shares of hit points, while both live, and their MP.</summary>
public sealed class EffChangeState : BaseEffect
{
    public int IsChangeHp;
    public int IsChangeMp;
    public double SelfHpLowerLimitPercent;
    public int SelfMpLowerLimit;
    public double TargetHpLowerLimitPercent;
    public int TargetMpLowerLimit;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Attack is not { } author || Defense is not { } target) return;
        if (IsChangeHp == 1 && !author.IsDie && !target.IsDie)
        {
            // Both shares are read before either is written; otherwise the target would get back
            // its own share.
            var (authorShare, targetShare) = (HpShare(author), HpShare(target));
            // With the author at 0.2, the target at 0.8 and both limits at 0.3, the author gets
            // 0.8 and the target 0.3.
            SetHpShare(author, BattleUtils.Max(targetShare, SelfHpLowerLimitPercent));
            SetHpShare(target, BattleUtils.Max(authorShare, TargetHpLowerLimitPercent));
        }
        // The check for the dead covers hit points only; MP is swapped all the same.
        if (IsChangeMp != 1) return;
        var (authorMp, targetMp) = (author.Mp, target.Mp);
        author.SetMpForce(Math.Max(SelfMpLowerLimit, targetMp));
        target.SetMpForce(Math.Max(TargetMpLowerLimit, authorMp));
    }

    public override void OnEnd() => Attack = Defense = null;

    public override void OnExEnd()
    {
    }

    /// <summary>
    /// A maximum of 0 gives a share of 0 instead of a division by zero. The cast keeps the
    /// fraction, which whole numbers would lose.
    /// </summary>
    private static double HpShare(Fighter fighter) =>
        fighter.Data[EFightProp.MaxHp] is not 0 and var max ? (double)fighter.Data[EFightProp.Hp] / max : 0;

    /// <summary>
    /// The share is taken of the fighter's own maximum: 0.8 is 800 points for one with 1000, and 80
    /// for one with 100.
    /// </summary>
    private void SetHpShare(Fighter fighter, double share) =>
        fighter.SetHpForce(BattleScene.Round(share * fighter.Data[EFightProp.MaxHp]), data, true);
}
