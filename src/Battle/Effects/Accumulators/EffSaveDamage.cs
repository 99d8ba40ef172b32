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
    private bool isRead;
    private bool isHit;
    private bool hasBar;
    private SkillData? WhichTriggerMeSuccess;

    public override void OnBegin()
    {
        WhichTriggerMeSuccess = data?.WhichTriggerMeSuccess;
        base.OnBegin();
        if (Defense == null || !IsShowVirtualBar || LimitNum is 0 or long.MaxValue) return;
        hasBar = true;
        Defense.AddProp(EFightProp.VirtualHpMax, LimitNum);
    }

    public override void OnEnd()
    {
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
        isRead |= SaveEndType == ESaveEndType.CallByChild;
        return Total;
    }

    protected override void Listen(Fighter fighter, bool isOn)
    {
        var (key, listener) = SaveDamageType switch
        {
            ESaveType.OverIn => (ESceneObjectEvent.OverDamageIn, (EventCallBack)OnOverDmgEvent),
            ESaveType.OverOut => (ESceneObjectEvent.OverDamage, OnOverDmgEvent),
            _ => (ESceneObjectEvent.Prop, OnDmgEvent),
        };
        if (isOn) fighter.AddEvent(key, listener);
        else fighter.RemoveEvent(key, listener);
    }

    protected override void Grown(long added)
    {
        if (hasBar) Defense?.AddProp(EFightProp.VirtualHpCost, added);
    }

    private void OnDmgEvent(object[] args)
    {
        if (isRead || Defense is not { IsDie: false } bearer || args[0] is not EFightProp prop) return;
        switch (SaveDamageType)
        {
            case ESaveType.Out when prop == EFightProp.LastFinalAtkDamage:
            case ESaveType.In when prop == EFightProp.LastFinalDefDamage:
                Count(bearer.Data[prop]);
                break;
            case ESaveType.SkillTriggerIn when prop == EFightProp.LastFinalDefDamage && !isHit && ReferenceEquals(args[7], WhichTriggerMeSuccess):
                isHit = true;
                Count(bearer.Data[prop]);
                break;
        }
    }

    private void OnOverDmgEvent(object[] args)
    {
        if (!isRead && Defense is { IsDie: false }) Count((long)args[0]);
    }
}
