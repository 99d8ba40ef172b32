using static BattleDef;

// What a fighter carries. Result lists come from the battle's pool and go back there. An effect that stands alone has a
// negative key.
public sealed partial class EffectSys
{
    public BaseEffect? GetEffect(long sid) => AllEffects.TryGetValue(sid, out var effect) ? effect : null;

    public bool ContainsEffect(long sid) => AllEffects.ContainsKey(sid);

    /// <summary>The first effect of the row that stands alone, or with <paramref name="includeAll"/> of any.</summary>
    public BaseEffect? GetAloneEffect(long sid, bool includeAll)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].AloneSid == sid && (includeAll || effects[i].Sid < 0)) return effects[i];
        }
        return null;
    }

    /// <summary>Draws one of the row's effects that stand alone.</summary>
    public BaseEffect? GetAloneEffectRandom(long sid)
    {
        var found = Scene.Pool.Create<EffectList>();
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].AloneSid == sid && effects[i].Sid < 0) found.Add(effects[i]);
        }
        var drawn = found.Count == 0 ? null : found[Scene.Random.randomValue(0, found.Count - 1)];
        Scene.Pool.Release(found);
        return drawn;
    }

    public void GetAllAloneEffect(EffectList ret, long aloneSid)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].AloneSid == aloneSid) ret.Add(effects[i]);
        }
    }

    public int GetMissleCount(long sid)
    {
        var count = 0;
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].AloneSid == sid && effects[i].Sid < 0 && effects[i].BfType == EffectType.Missle) count++;
        }
        return count;
    }

    public BaseEffect? GetSkillEffectType(ESkillEffectType typeID)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].SkillEffectType == typeID) return effects[i];
        }
        return null;
    }

    public BaseEffect? GetSkillEffectType(ESkillEffectType typeID, long skillSid)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].SkillEffectType == typeID && effects[i].data?.Sid == skillSid) return effects[i];
        }
        return null;
    }

    /// <summary>Walks in the order of the map, in which a new entry takes the place that was freed last.</summary>
    public BaseEffect? GetSkillEffectType(Func<long, BaseEffect, bool> predicate)
    {
        foreach (var (sid, effect) in AllEffects)
        {
            if (predicate(sid, effect)) return effect;
        }
        return null;
    }

    public void GetSkillEffectTypeLst(EffectList lstEffect, ESkillEffectType typeID)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].SkillEffectType == typeID) lstEffect.Add(effects[i]);
        }
    }

    public void GetSkillEffectTransTypeLst(EffectList lstEffect, EEffectTransType typeID)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (IsOf(effects[i], typeID)) lstEffect.Add(effects[i]);
        }
    }

    public void GetDamageLst(EffectList lstEffect) => Collect<BaseDamageEffect>(lstEffect);

    public void GetBaseGuardEffects(EffectList lstEffect) => Collect<BaseGuardEffect>(lstEffect);

    public bool ContainsEffect<T>() where T : BaseEffect => ContainsGetEffect<T>() != null;

    /// <summary>The first of a class among those that are buffs, debuffs, missiles or whatever is asked for.</summary>
    public T? ContainsGetEffect<T>(EffectType type) where T : BaseEffect
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].BfType == type && effects[i] is T effect) return effect;
        }
        return null;
    }

    public T? ContainsGetEffect<T>() where T : BaseEffect
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i] is T effect) return effect;
        }
        return null;
    }

    /// <summary>Visits the effects of this moment that are still there when their turn comes.</summary>
    public long Foreach(Action<BaseEffect>? pred)
    {
        if (pred == null) return 0;

        var effects = Scene.Pool.Create<EffectList>();
        effects.AddRange(AllEffects.Values);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && Holds(effects[i])) pred(effects[i]);
        }
        Scene.Pool.Release(effects);
        return 0;
    }

    /// <summary>Successive summons of one row are born at its places in turn.</summary>
    public int GetSummonRelativePositionIndex(long SummonSid, int Length)
    {
        SummonRelativePositionIndex.TryGetValue(SummonSid, out var next);
        SummonRelativePositionIndex[SummonSid] = next + 1;
        return next % Length;
    }

    /// <summary>Consumes one use of every effect of the kind.</summary>
    public void MinusTriggerCount(ESkillEffectType skillType)
    {
        var effects = Scene.Pool.Create<EffectList>();
        GetSkillEffectTypeLst(effects, skillType);
        for (var i = 0; i < effects.Count; i++) effects.MinusTriggerCount(i);
        Scene.Pool.Release(effects);
    }

    /// <summary>The same; the state tells cheaply that there is none.</summary>
    public void MinusTriggerCount(ESkillEffectType skillType, MinusTriggerEffectState state)
    {
        if (BindSceneObject.HasMinusTriggerState(state)) MinusTriggerCount(skillType);
    }

    public static bool GetTransCondition(BaseEffect effect, EEffectTransType[]? transTypes)
    {
        for (var i = 0; i < transTypes?.Length; i++)
        {
            if (IsOf(effect, transTypes[i])) return true;
        }
        return false;
    }

    /// <summary>Tells whether the effect is a buff or a debuff, and which.</summary>
    public static bool GetTransConditionType(BaseEffect effect, out EEffectTransType transType)
    {
        transType = effect.BfType == EffectType.Add ? EEffectTransType.Add : EEffectTransType.Subtract;
        return effect.BfType is EffectType.Add or EffectType.Subtract;
    }

    public static bool HasAppointEffectId(Fighter fighter, long effectId) => GetAppointEffect(fighter, effectId) != null;

    public static BaseEffect? GetAppointEffect(Fighter fighter, long effectId) =>
        fighter.Effect.GetEffect(effectId) ?? fighter.Effect.GetAloneEffect(effectId, false);

    public static bool HasAppointEffectType(Fighter fighter, ESkillEffectType effectType) => fighter.Effect.GetSkillEffectType(effectType) != null;

    public static int GetAppointEffectOverlayCount(Fighter fighter, long effectId) => GetAppointEffect(fighter, effectId)?.OverlayCount ?? 0;

    public static int GetAppointEffectTypeOverlayCount(Fighter fighter, ESkillEffectType effectType)
    {
        var count = 0;
        var effects = fighter.Effect.AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].SkillEffectType == effectType) count += effects[i].OverlayCount;
        }
        return count;
    }

    /// <summary>Whether this very effect is here, not only its key.</summary>
    private bool Holds(BaseEffect effect) => ReferenceEquals(GetEffect(effect.Sid), effect);

    private void Collect<T>(EffectList lstEffect) where T : BaseEffect
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i] is T effect) lstEffect.Add(effect);
        }
    }

    private static bool IsOf(BaseEffect effect, EEffectTransType type) => type switch
    {
        EEffectTransType.Subtract => effect.BfType == EffectType.Subtract,
        EEffectTransType.Add => effect.BfType == EffectType.Add,
        EEffectTransType.Force_Soft => effect.ControlType != EffectControlType.Ignore,
        _ => false,
    };
}
