using static BattleDef;

/// <summary>Effects that the bearer gets from now on last longer or shorter.</summary>
public sealed class EffBuffTimeChange : BaseEffect
{
    /// <summary>1 changes by seconds, everything else by a share.</summary>
    public int ParamType;
    public long ChangePercent;
    public long ChangeCount;
    public EBuffLifeChangeType ChangeType;
    public long[]? effectIds;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
    public Fighter? Defense;

    /// <summary>Settles how long an effect will last that somebody is about to get.</summary>
    public static void DoChange(BaseEffect effect)
    {
        if (effect.BindSceneObject is not Fighter { Data: not null } fighter || effect.IsFixedTime || !effect.IsLastTimeOver)
            return;
        if (fighter.HasMinusTriggerState(MinusTriggerEffectState.EffBuffTimeChange) && TryChange(fighter, effect))
            return;
        var resistance = fighter.Data[EFightProp.ControlDec];
        if (effect.ControlType == EffectControlType.Ignore || resistance <= 0)
            return;
        var (time, whole) = (effect.GetLastParameter(EffectLastType.TimeOver), effect.GetInitLastParameter(EffectLastType.TimeOver));
        SetTime(effect, time + (whole * resistance * -0.0001));
    }

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter)
            return;
        Register(fighter.Data, OverlayCount);
        Raise(MinusTriggerEffectState.EffBuffTimeChange);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null && OverlayCount != PrevOverlayCount)
            Register(Defense.Data, OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter)
            return;
        Defense = null;
        Register(fighter.Data, -OverlayCount);
        Lower();
    }

    private static bool TryChange(Fighter fighter, BaseEffect effect)
    {
        var changes = fighter.Scene.Pool.Create<EffectList>();
        fighter.Effect.GetSkillEffectTypeLst(changes, ESkillEffectType.EffBuffTimeChange);
        var isChanged = changes.Count > 0;
        if (isChanged)
            DoChangeTime(fighter, effect);
        for (var i = 0; i < changes.Count; i++)
        {
            if (changes.IsLive(i) && changes[i] is EffBuffTimeChange change
                && TransMatch.Of(effect, change.ChangeType, change.effectIds, change.effectTypes, change.transTypes))
                change.MinusTriggerCount();
        }
        fighter.Scene.Pool.Release(changes);
        return isChanged;
    }

    private static void DoChangeTime(Fighter fighter, BaseEffect effect)
    {
        var sums = fighter.Data;
        var kind = (int)effect.SkillEffectType;
        var seconds = sums.BuffTimeChangeEffectIdList.GetValueOrDefault(effect.AloneSid) + sums.BuffTimeChangeEffectTypeList.GetValueOrDefault(kind);
        var (share, resistance) = (0L, 0L);
        if (EffectSys.GetTransConditionType(effect, out var type))
        {
            seconds += sums.BuffTimeChangeSubtractList.GetValueOrDefault((int)type);
            share = sums.BuffTimeChangeSubtractPercentList.GetValueOrDefault((int)type);
        }
        if (effect.ControlType != EffectControlType.Ignore)
        {
            seconds += sums.BuffTimeChangeSubtractList.GetValueOrDefault((int)EEffectTransType.Force_Soft);
            share += sums.BuffTimeChangeSubtractPercentList.GetValueOrDefault((int)EEffectTransType.Force_Soft);
            resistance = sums[EFightProp.ControlDec];
        }
        share += sums.BuffTimeChangeEffectIdPercentList.GetValueOrDefault(effect.AloneSid) + sums.BuffTimeChangeEffectTypePercentList.GetValueOrDefault(kind);
        var (time, whole) = (effect.GetLastParameter(EffectLastType.TimeOver), effect.GetInitLastParameter(EffectLastType.TimeOver));
        SetTime(effect, (seconds * LongToFloat) + (time + (whole * (share - resistance) * LongToFloat)));
    }

    private static void SetTime(BaseEffect effect, double time)
    {
        effect.SetBeginLastParameter(Math.Max(0, time), EffectLastType.TimeOver);
        effect.SetLastParameter(Math.Max(0, time), EffectLastType.TimeOver);
        effect.Scene.Tell(BattleScene.EffectFate.Retimed, effect);
    }

    private void Register(FighterData sums, int stacks)
    {
        var change = (ParamType == 1 ? ChangeCount : ChangePercent) * stacks;
        switch (ChangeType)
        {
            case EBuffLifeChangeType.EffectId:
                Add(ParamType == 1 ? sums.BuffTimeChangeEffectIdList : sums.BuffTimeChangeEffectIdPercentList, effectIds, id => id, change);
                break;
            case EBuffLifeChangeType.EffectType:
                Add(ParamType == 1 ? sums.BuffTimeChangeEffectTypeList : sums.BuffTimeChangeEffectTypePercentList, effectTypes, type => (int)type, change);
                break;
            case EBuffLifeChangeType.SubtractAddControl:
                Add(ParamType == 1 ? sums.BuffTimeChangeSubtractList : sums.BuffTimeChangeSubtractPercentList, transTypes, type => (int)type, change);
                break;
        }
    }

    private static void Add<TItem, TKey>(Dictionary<TKey, long> sums, TItem[]? items, Func<TItem, TKey> keyOf, long change) where TKey : notnull
    {
        foreach (var item in items ?? [])
            sums[keyOf(item)] = sums.GetValueOrDefault(keyOf(item)) + change;
    }
}
