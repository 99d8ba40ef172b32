using static BattleDef;

/// <summary>The last two parameters, the steps, go together.</summary>
public sealed class EffSaveHealCfg : EffectCfg<EffSaveHeal>
{
    public readonly int AfterMaxDoType;
    public readonly ESaveType SaveDamageType;
    public readonly ESaveParamType ParamType;
    public readonly double Percent;
    public readonly ESaveTriggerType SaveTriggerType;
    public readonly double SaveTriggerPercent;

    public EffSaveHealCfg(battle_effect_cfg row) : base(row, 4)
    {
        AfterMaxDoType = Whole(0);
        SaveDamageType = (ESaveType)Whole(1);
        ParamType = (ESaveParamType)Whole(2);
        Percent = Plain(3);
        SaveTriggerType = ParamCount > 5 ? (ESaveTriggerType)Whole(4) : ESaveTriggerType.None;
        SaveTriggerPercent = Plain(5);
    }

    protected override void Fill(EffSaveHeal effect)
    {
        effect.AfterMaxDoType = AfterMaxDoType;
        effect.SaveDamageType = SaveDamageType;
        effect.ParamType = ParamType;
        effect.Percent = Percent;
        effect.SaveTriggerType = SaveTriggerType;
        effect.SaveTriggerPercent = SaveTriggerPercent;
    }
}

/// <summary>Saves heals that the bearer gives or receives.</summary>
public sealed class EffSaveHeal : AccumulatorEffect
{
    public ESaveType SaveDamageType;

    public long GetTotalHeal() => GetTotal();

    protected override void Listen(Fighter fighter, bool isOn)
    {
        var (emitter, key, listener) = SaveDamageType switch
        {
            ESaveType.OverIn => ((QVEvent)fighter, (Enum)ESceneObjectEvent.OverHealIn, (EventCallBack)OnOverHeal),
            ESaveType.OverOut => (fighter, ESceneObjectEvent.OverHeal, OnOverHeal),
            _ => (Scene.Battle, EStatisticsEvent.ShowHpRecover, OnHpRecover),
        };
        if (isOn) emitter.AddEvent(key, listener);
        else emitter.RemoveEvent(key, listener);
    }

    private void OnHpRecover(object[] args)
    {
        if (args.Length >= 3 && ReferenceEquals(args[SaveDamageType == ESaveType.Out ? 1 : 2], Defense)) Count((long)args[0]);
    }

    private void OnOverHeal(object[] args)
    {
        if (args.Length >= 1) Count((long)args[0]);
    }
}
