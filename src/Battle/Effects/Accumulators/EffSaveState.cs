/*
 * Records the bearer's hit points and MP when the effect begins and restores them when it ends
 * normally. Four parameters choose which of the two is recorded and whether a value that has since
 * risen is lowered again. BeforeEnd does the restoring, while OnEnd only lets go of the bearer.
 */
using static BattleDef;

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

/// <summary>Gives the bearer back what it had when the effect began.</summary>
public sealed class EffSaveState : BaseEffect
{
    public int IsRecordHp;
    public int IsRecordMp;
    /// <summary>1 also takes away what is more by now.</summary>
    public int HpCanLessReturn;
    public int MpCanLessReturn;
    public Fighter? Defense;
    /// <summary>
    /// Kept as a share of the maximum, unlike MP, which is kept as a plain number.
    /// </summary>
    private double RecordHpPercent;
    private long RecordMpValue;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        // HpShare counts negative hit points as 0 and gives 0 when the maximum is 0.
        RecordHpPercent = IsRecordHp == 1 ? HpShare(Defense) : 0;
        RecordMpValue = IsRecordMp == 1 ? Defense.Mp : 0;
    }

    public override void BeforeEnd(bool isAbnormal)
    {
        // An abnormal end restores nothing.
        if (isAbnormal || Defense is not { } fighter) return;
        // The share applies to the present maximum: 500 of 1000 at the start gives 1000 if the
        // maximum is now 2000. Without HpCanLessReturn, hit points are only raised.
        if (IsRecordHp == 1 && (HpCanLessReturn == 1 || BattleUtils.Less(HpShare(fighter), RecordHpPercent)))
            fighter.SetHpForce(BattleScene.Round(RecordHpPercent * fighter.Data[EFightProp.MaxHp]), data, true);
        if (IsRecordMp == 1 && (MpCanLessReturn == 1 || fighter.Mp < RecordMpValue)) fighter.SetMpForce(RecordMpValue);
    }

    public override void OnEnd() => Defense = null;

    public override void OnExEnd()
    {
    }

    private static double HpShare(Fighter fighter) =>
        fighter.Data[EFightProp.MaxHp] is not 0 and var max ? (double)Math.Max(0, fighter.Data[EFightProp.Hp]) / max : 0;
}
