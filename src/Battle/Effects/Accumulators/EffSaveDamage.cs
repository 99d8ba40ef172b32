/*
 * Reads eight parameters from an effect row and fills an effect that adds up damage its bearer
 * deals or takes. OnBegin leads through the base class to Listen, which picks the event for the
 * kind of damage; the handlers filter and call Count, which caps the total and reports the growth
 * to Grown. The total can be mirrored in two virtual hit point properties of the bearer, which
 * OnEnd takes back.
 */
using static BattleDef;

public sealed class EffSaveDamageCfg : EffectCfg<EffSaveDamage>
{
    public readonly int AfterMaxDoType;
    public readonly ESaveType SaveDamageType;
    public readonly ESaveEndType SaveEndType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;
    public readonly bool IsShowVirtualBar;

    public EffSaveDamageCfg(battle_effect_cfg row) : base(row, 8)
    {
        AfterMaxDoType = Whole(0);
        SaveDamageType = (ESaveType)Whole(1);
        SaveEndType = (ESaveEndType)Whole(2);
        ParamType = (ESaveParamType)Whole(3);
        Percent = Plain(4);
        SaveTriggerType = (ESaveTriggerType)Whole(5);
        SaveTriggerPercent = Plain(6);
        IsShowVirtualBar = Whole(7) == 1;
    }

    protected override void Fill(EffSaveDamage effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveDamageType = SaveDamageType;
        effect.SaveEndType = SaveEndType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
        effect.IsShowVirtualBar = IsShowVirtualBar;
    }
}

/// <summary>Saves damage that the bearer deals or takes.</summary>
public sealed class EffSaveDamage : AccumulatorEffect
{
    public ESaveType SaveDamageType;
    public ESaveEndType SaveEndType;
    public bool IsShowVirtualBar;
    /// <summary>
    /// Once true, nothing more is counted. GetTotal sets it when SaveEndType is CallByChild.
    /// </summary>
    private bool isRead;
    /// <summary>
    /// Limits SkillTriggerIn to a single hit.
    /// </summary>
    private bool isHit;
    private bool hasBar;
    private SkillData? WhichTriggerMeSuccess;

    public override void OnBegin()
    {
        // Stored before the base call, because that call starts the listening and OnDmgEvent
        // compares against it.
        WhichTriggerMeSuccess = data?.WhichTriggerMeSuccess;
        base.OnBegin();
        // Needs LimitNum from the base call. A limit of 0 or long.MaxValue, the latter used when
        // ParamType is None, gives no bar.
        if (Defense == null || !IsShowVirtualBar || LimitNum is 0 or long.MaxValue) return;
        hasBar = true;
        Defense.AddProp(EFightProp.VirtualHpMax, LimitNum);
    }

    public override void OnEnd()
    {
        // Must precede the base call, which sets Defense to null. With a limit of 1000 and 300
        // counted, the bearer gained 1000 and 300 in the two properties and loses exactly these
        // again.
        if (hasBar)
        {
            Defense?.AddProp(EFightProp.VirtualHpCost, -Total);
            Defense?.AddProp(EFightProp.VirtualHpMax, -LimitNum);
        }
        base.OnEnd();
    }

    public long GetTotalDamage() => GetTotal();

    public override long GetTotal()
    {
        // Reading has a side effect: for CallByChild the first call freezes the total. The flag
        // stays set on later calls.
        isRead |= SaveEndType == ESaveEndType.CallByChild;
        return Total;
    }

    protected override void Listen(Fighter fighter)
    {
        switch (SaveDamageType)
        {
            // The two excess events carry the amount themselves; the other kinds share the
            // property event and are told apart in OnDmgEvent.
            case ESaveType.OverIn: heard.Add<long>(fighter, ESceneObjectEvent.OverDamageIn, OnOverDmgEvent); break;
            case ESaveType.OverOut: heard.Add<long>(fighter, ESceneObjectEvent.OverDamage, OnOverDmgEvent); break;
            default: heard.Add<PropChange>(fighter, ESceneObjectEvent.Prop, OnDmgEvent); break;
        }
    }

    protected override void Grown(long added)
    {
        // Gets the growth after capping, so these additions sum up to Total, the amount OnEnd
        // removes.
        if (hasBar) Defense?.AddProp(EFightProp.VirtualHpCost, added);
    }

    private void OnDmgEvent(PropChange change)
    {
        if (isRead || Defense is not { IsDie: false } bearer) return;
        switch (SaveDamageType)
        {
            case ESaveType.Out when change.Prop == EFightProp.LastFinalAtkDamage:
            case ESaveType.In when change.Prop == EFightProp.LastFinalDefDamage:
                // The amount is read from the bearer's data, since the change serves only to tell
                // which property and skill it concerns.
                Count(bearer.Data[change.Prop]);
                break;
            // Counts just the first hit whose skill data is the very object that set off this
            // effect; two nulls also match.
            case ESaveType.SkillTriggerIn when change.Prop == EFightProp.LastFinalDefDamage && !isHit && ReferenceEquals(change.Skill, WhichTriggerMeSuccess):
                isHit = true;
                Count(bearer.Data[change.Prop]);
                break;
        }
    }

    private void OnOverDmgEvent(long excess)
    {
        if (!isRead && Defense is { IsDie: false }) Count(excess);
    }
}
