using static BattleDef;

// One battle frame of the effects, the moments at which they act, and their pauses in still frames.
public sealed partial class EffectSys
{
    private const double LongestPause = 180;

    // The effects of the running update. Those that end on the way are passed over.
    private EffectRef[] tempArray = new EffectRef[16];

    public void OnUpdate()
    {
        var effects = AllEffects.Values;
        var count = effects.Count;
        if (tempArray.Length < count) tempArray = new EffectRef[((count / 16) + 1) * 16];
        for (var i = 0; i < count; i++) tempArray[i] = new EffectRef(effects[i]);

        for (var i = 0; i < count; i++)
        {
            var effect = tempArray[i];
            if (!effect.IsLive || !Holds(effect.Effect) || IsPaused(effect.Effect)) continue;
            if (Scene.Battle.IsInStillFrame()) effect.Effect.StillPassTime += FrameDelta;
            if (!Update(effect.Effect) && effect.IsLive) ClearEffect(effect.Effect.Sid);
        }
    }

    /// <summary>
    /// Lets the effects act that wait for this moment, each once. Where one ends or moves to another place, the next one takes
    /// its place and misses the moment.
    /// </summary>
    public void OnBoutUpdate(EBufTimeType TimeType)
    {
        if (!TypeAllEffect.TryGetValue(TimeType, out var effects) || effects.Count == 0) return;

        var (pool, most) = (Scene.Pool, effects.Count + BattleScene.MaxNesting);
        var acted = pool.Create<EffectList>();
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (IsPaused(effect) || acted.ContainsUse(effect)) continue;
            if (acted.Count == most)
            {
                Log.Error($"[EffectSys] endless chain cut at effect {effect.AloneSid} on {BindSceneObject.Uid}");
                break;
            }
            acted.Add(effect);
            Act(effect, TimeType);
        }
        pool.Release(acted);
    }

    /// <summary>Holds the missiles that were there before this still frame.</summary>
    public void StillMissle(int turn)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].BfType == EffectType.Missle && effects[i].CreateInStillTurn < turn) effects[i].PauseTime = Scene.Time;
        }
    }

    public void StillExceptMissle()
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].BfType != EffectType.Missle) effects[i].PauseTime = Scene.Time;
        }
    }

    public void StillPause()
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++) effects[i].PauseTime = Scene.Time;
    }

    /// <summary>Holds those that never act in a still frame, also on a fighter who does.</summary>
    public void StillPauseDisable()
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].IsDisableInStill && !IsPaused(effects[i])) effects[i].PauseTime = Scene.Time;
        }
    }

    /// <summary>The pause doesn't count for durations.</summary>
    /// <param name="checkDisable">Leaves those waiting that never act in a still frame.</param>
    public void StillResume(bool checkDisable)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            var effect = effects[i];
            if (IsPaused(effect))
            {
                if (effect.IsDisableInStill && checkDisable) continue;
                SkipPause(effect);
            }
            effect.PauseTime = -1;
        }
    }

    private static bool IsPaused(BaseEffect effect) => !BattleUtils.LessEqual(effect.PauseTime, 0);

    private void SkipPause(BaseEffect effect)
    {
        var span = Scene.Time - effect.PauseTime;
        if (BattleUtils.Less(span, LongestPause))
        {
            effect.BeginTime += span;
            effect.LastEffectTime += span;
            return;
        }
        Log.Error($"[EffectSys]on stillresume, the pausetime of eff {effect.data?.Sid ?? 0}, {effect.SkillEffectType} is large than 180 seconds.");
    }

    /// <summary>False: the effect is over.</summary>
    private bool Update(BaseEffect effect)
    {
        var use = new EffectRef(effect);
        if (!effect.IsBegin)
        {
            if (BattleUtils.Less(Scene.Time - effect.BeginTime, effect.EffectDelayTime)) return true;
            if (!Begin(effect, false) || !TakeEffect(effect)) return false;
        }
        if (!effect.OnUpdate()) return false;
        return use.IsLive && (!effect.IsLastTime || Last(effect));
    }

    private bool Last(BaseEffect effect)
    {
        if (effect.IntervalTime > 0 && BattleUtils.GreaterEqual(effect.GetRealTime() - effect.LastEffectTime, effect.IntervalTime))
        {
            effect.LastEffectTime += effect.IntervalTime;
            if (!Act(effect, EBufTimeType.OnTime)) return false;
        }

        // What has just acted may have started its time anew: a missile that looks for its next target does.
        var start = effect.CoverType is EffectAdd.Overlays or EffectAdd.OverlaysAlone ? effect.OverlayTime : effect.BeginTime;
        if (!BattleUtils.GreaterEqual(effect.GetRealTime() - start, effect.GetLastParameter(EffectLastType.TimeOver))) return true;

        if (effect is EffMissle missile) missile.State = EOverState.TimeOver;
        effect.FireFollowUps(ESkillTriggerTime.TimeOver, true);
        return false;
    }

    /// <summary>False: the effect has ended meanwhile.</summary>
    private static bool Act(BaseEffect effect, EBufTimeType time)
    {
        var use = new EffectRef(effect);
        effect.OnBoutUpdate(time);
        return use.IsLive && TakeEffect(effect);
    }

    /// <summary>A damage effect brings its follow-ups with each hit instead.</summary>
    private static bool TakeEffect(BaseEffect effect) => effect is BaseDamageEffect || effect.FireFollowUps(ESkillTriggerTime.TakeEff, true);
}
