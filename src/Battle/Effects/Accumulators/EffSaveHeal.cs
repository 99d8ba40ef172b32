using static BattleDef;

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
        if (isOn)
            emitter.AddEvent(key, listener);
        else
            emitter.RemoveEvent(key, listener);
    }

    private void OnHpRecover(object[] args)
    {
        if (args.Length >= 3 && ReferenceEquals(args[SaveDamageType == ESaveType.Out ? 1 : 2], Defense))
            Count((long)args[0]);
    }

    private void OnOverHeal(object[] args)
    {
        if (args.Length >= 1)
            Count((long)args[0]);
    }
}
