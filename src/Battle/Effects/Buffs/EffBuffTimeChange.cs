/*
 * Keeps running sums of time changes in the fighter's data, by effect row, by kind and by
 * EEffectTransType, and applies them to an effect that is about to be put on. Effects of this type
 * add their stacks to the sums in OnBegin, adjust them in OnOverlayUpdate and take them out in
 * OnEnd. DoChange reads the sums through TryChange, which also spends a trigger of the changes
 * that matched; when there are none, it applies only ControlDec, and only to controls. Both ways
 * end in SetTime, which keeps the duration from going below 0.
 */
using static BattleDef;

/// <summary>Changes how long effects last, by a share or by seconds; the first parameter says which.</summary>
public sealed class EffBuffTimeChangeCfg : EffectCfg<EffBuffTimeChange>
{
    public readonly int ParamType;
    public readonly long ChangePercent;
    public readonly long ChangeCount;
    public readonly EBuffLifeChangeType ChangeType;

    // One of them, by ChangeType.
    public readonly long[]? effectIds;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;

    public EffBuffTimeChangeCfg(battle_effect_cfg row) : base(row, 4)
    {
        ParamType = Whole(0);
        // Both amounts come from the second parameter in ten-thousandths, and the one that
        // ParamType does not choose stays 0.
        ChangePercent = ParamType == 1 ? 0 : TenThousandths(1);
        ChangeCount = ParamType == 1 ? TenThousandths(1) : 0;
        ChangeType = (EBuffLifeChangeType)Whole(2);
        switch (ChangeType)
        {
            case EBuffLifeChangeType.EffectId: effectIds = LongsFrom(3); break;
            case EBuffLifeChangeType.EffectType: effectTypes = ListFrom(3, value => (ESkillEffectType)value); break;
            case EBuffLifeChangeType.SubtractAddControl: transTypes = ListFrom(3, value => (EEffectTransType)value); break;
        }
    }

    protected override void Fill(EffBuffTimeChange effect)
    {
        effect.ParamType = ParamType;
        effect.ChangePercent = ChangePercent;
        effect.ChangeCount = ChangeCount;
        effect.ChangeType = ChangeType;
        effect.effectIds = effectIds;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
    }
}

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
        // Effects with a fixed time or no time limit, and those not bound to a fighter with data,
        // keep the time they have.
        if (effect.BindSceneObject is not Fighter { Data: not null } fighter || effect.IsFixedTime || !effect.IsLastTimeOver) return;
        // When TryChange succeeds it has counted ControlDec already; going on would subtract it
        // twice.
        if (fighter.HasMinusTriggerState(MinusTriggerEffectState.EffBuffTimeChange) && TryChange(fighter, effect)) return;
        var resistance = fighter.Data[EFightProp.ControlDec];
        if (effect.ControlType == EffectControlType.Ignore || resistance <= 0) return;
        var (time, whole) = (effect.GetLastParameter(EffectLastType.TimeOver), effect.GetInitLastParameter(EffectLastType.TimeOver));
        // ControlDec is in ten-thousandths of the initial duration: 2500 on a control of 8 seconds
        // takes off 2 and leaves 6.
        SetTime(effect, time + (whole * resistance * -0.0001));
    }

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        Register(fighter.Data, OverlayCount);
        Raise(MinusTriggerEffectState.EffBuffTimeChange);
    }

    public override void OnOverlayUpdate()
    {
        // Only the difference is registered: going from 1 stack to 3 adds 2. The sums then match
        // OverlayCount, which is what OnEnd takes out.
        if (Defense != null && OverlayCount != PrevOverlayCount) Register(Defense.Data, OverlayCount - PrevOverlayCount);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Defense = null;
        Register(fighter.Data, -OverlayCount);
        Lower();
    }

    private static bool TryChange(Fighter fighter, BaseEffect effect)
    {
        var changes = fighter.Scene.Pool.Create<EffectList>();
        fighter.Effect.GetSkillEffectTypeLst(changes, ESkillEffectType.EffBuffTimeChange);
        var isChanged = changes.Count > 0;
        // Runs once and not per change, because the sums already hold the stacks of the registered
        // ones. It comes before the triggers are spent, since a change that ends takes its part
        // out of the sums.
        if (isChanged) DoChangeTime(fighter, effect);
        for (var i = 0; i < changes.Count; i++)
        {
            if (changes.IsLive(i) && changes[i] is EffBuffTimeChange change
                && TransMatch.Of(effect, change.ChangeType, change.effectIds, change.effectTypes, change.transTypes))
                change.MinusTriggerCount();
        }
        fighter.Scene.Pool.Release(changes);
        // True even if no change matched the effect, because DoChangeTime has applied ControlDec
        // by then.
        return isChanged;
    }

    private static void DoChangeTime(Fighter fighter, BaseEffect effect)
    {
        var sums = fighter.Data;
        var kind = (int)effect.SkillEffectType;
        // Missing keys count as 0, so an effect for which nothing is registered gets no extra
        // seconds.
        var seconds = sums.BuffTimeChangeEffectIdList.GetValueOrDefault(effect.AloneSid) + sums.BuffTimeChangeEffectTypeList.GetValueOrDefault(kind);
        var (share, resistance) = (0L, 0L);
        if (EffectSys.GetTransConditionType(effect, out var type))
        {
            seconds += sums.BuffTimeChangeSubtractList.GetValueOrDefault((int)type);
            share = sums.BuffTimeChangeSubtractPercentList.GetValueOrDefault((int)type);
        }
        // Controls also take what is registered under Force_Soft, and only they are shortened by
        // ControlDec.
        if (effect.ControlType != EffectControlType.Ignore)
        {
            seconds += sums.BuffTimeChangeSubtractList.GetValueOrDefault((int)EEffectTransType.Force_Soft);
            share += sums.BuffTimeChangeSubtractPercentList.GetValueOrDefault((int)EEffectTransType.Force_Soft);
            resistance = sums[EFightProp.ControlDec];
        }
        share += sums.BuffTimeChangeEffectIdPercentList.GetValueOrDefault(effect.AloneSid) + sums.BuffTimeChangeEffectTypePercentList.GetValueOrDefault(kind);
        var (time, whole) = (effect.GetLastParameter(EffectLastType.TimeOver), effect.GetInitLastParameter(EffectLastType.TimeOver));
        // Shares apply to the initial duration, not the current one, and are netted against the
        // resistance first: a share of 3000 and a resistance of 1000 leave 2000. The seconds are
        // added on top, untouched by the share.
        SetTime(effect, (seconds * LongToFloat) + (time + (whole * (share - resistance) * LongToFloat)));
    }

    private static void SetTime(BaseEffect effect, double time)
    {
        // The begin value is changed too, so that a later restart by EffBuffLifeChange goes back
        // to the changed duration and not to the one before.
        effect.SetBeginLastParameter(Math.Max(0, time), EffectLastType.TimeOver);
        effect.SetLastParameter(Math.Max(0, time), EffectLastType.TimeOver);
        effect.Scene.Tell(BattleScene.EffectFate.Retimed, effect);
    }

    private void Register(FighterData sums, int stacks)
    {
        // Negative stacks undo a registration: a ChangeCount of 5000 with 2 stacks adds 10000, and
        // -2 stacks at the end take the same 10000 away. This holds only while ParamType,
        // ChangeType and the amounts stay as they were in OnBegin.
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
        // An item listed twice counts twice, both when added and when taken out; null items change
        // nothing.
        foreach (var item in items ?? []) sums[keyOf(item)] = sums.GetValueOrDefault(keyOf(item)) + change;
    }
}
