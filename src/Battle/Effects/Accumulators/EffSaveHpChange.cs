/*
 * Adds up the hit points its bearer gains or loses, using the limit and steps of
 * AccumulatorEffect. The configuration reads five parameters and an optional pair for the steps.
 * While the effect runs, property changes of the bearer reach OnPropChange, which passes matching
 * ones to Count until the total has been read for a CallByChild row.
 */
using static BattleDef;

/// <summary>The last two parameters, the steps, go together.</summary>
public sealed class EffSaveHpChangeCfg : EffectCfg<EffSaveHpChange>
{
    public readonly int AfterMaxDoType;
    public readonly int SaveType;
    public readonly ESaveEndType SaveEndType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;

    public EffSaveHpChangeCfg(battle_effect_cfg row) : base(row, 5)
    {
        AfterMaxDoType = Whole(0);
        SaveType = Whole(1);
        SaveEndType = (ESaveEndType)Whole(2);
        ParamType = (ESaveParamType)Whole(3);
        Percent = Plain(4);
        // Seven parameters are needed for the pair; with six the type stays None.
        SaveTriggerType = ParamCount > 6 ? (ESaveTriggerType)Whole(5) : ESaveTriggerType.None;
        SaveTriggerPercent = Plain(6);
    }

    protected override void Fill(EffSaveHpChange effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveType = SaveType;
        effect.SaveEndType = SaveEndType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
    }
}

/// <summary>Saves hit points that the bearer gains or loses.</summary>
public sealed class EffSaveHpChange : AccumulatorEffect
{
    private const int Gains = 1;
    private const int Losses = 2;

    public int SaveType;
    public ESaveEndType SaveEndType;
    private bool isRead;

    public long GetTotalHpChange() => GetTotal();

    public override long GetTotal()
    {
        // For CallByChild the first reading ends the count, as OnPropChange then returns early.
        isRead |= SaveEndType == ESaveEndType.CallByChild;
        return Total;
    }

    protected override void Listen(Fighter fighter) => heard.Add<PropChange>(fighter, ESceneObjectEvent.Prop, OnPropChange);

    private void OnPropChange(PropChange change)
    {
        if (isRead || change.Prop != EFightProp.Hp) return;
        // Loss is signed: 30 counts as 30 under Losses, and -20 counts as 20 under Gains. A change
        // of 0 counts under neither.
        if ((SaveType == Losses && change.Loss >= 1) || (SaveType == Gains && change.Loss < 0)) Count(Math.Abs(change.Loss));
    }
}
