/*
 * Changes the duration of effects that the bearer already has when this one begins. OnBegin
 * collects the matching ones, NewTime works out a duration for each, and SetTime stores and
 * announces it. A freeze adds 999 seconds and counts itself in the target's FreezeBuffLife, which
 * several freezes share; OnEnd counts down, and the last freeze to end takes the unused part off
 * again. Other changes are not undone at the end.
 */
using static BattleDef;

public sealed class EffBuffLifeChangeCfg : EffectCfg<EffBuffLifeChange>
{
    public readonly double ChangeTime;
    public readonly EBuffLifeChangeType ChangeType;

    // One of them, by ChangeType.
    public readonly long[]? effectIds;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;

    public EffBuffLifeChangeCfg(battle_effect_cfg row) : base(row, 3)
    {
        ChangeTime = Plain(0);
        ChangeType = (EBuffLifeChangeType)Whole(1);
        switch (ChangeType)
        {
            case EBuffLifeChangeType.EffectId: effectIds = LongsFrom(2); break;
            case EBuffLifeChangeType.EffectType: effectTypes = ListFrom(2, value => (ESkillEffectType)value); break;
            case EBuffLifeChangeType.SubtractAddControl: transTypes = ListFrom(2, value => (EEffectTransType)value); break;
        }
    }

    protected override void Fill(EffBuffLifeChange effect)
    {
        effect.ChangeTime = ChangeTime;
        effect.ChangeType = ChangeType;
        effect.effectIds = effectIds;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
    }
}

/// <summary>Lengthens, shortens, restarts or freezes effects that the bearer has already.</summary>
public sealed class EffBuffLifeChange : BaseEffect
{
    private const double Freeze = 255;
    /// <summary>Longer than any battle: what a frozen effect has on top.</summary>
    private const double Frozen = 999;

    /// <summary>Seconds; 0 restarts, 255 freezes until this effect ends.</summary>
    public double ChangeTime;
    public EBuffLifeChangeType ChangeType;
    public long[]? effectIds;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
    public Fighter? Defense;
    private readonly List<EffectRef> ChangedList = [];

    private bool IsFreeze => BattleUtils.EqualDouble(ChangeTime, Freeze);

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        var self = new EffectRef(this);
        var matching = Scene.Pool.Create<EffectList>();
        var effects = fighter.Effect.AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            // Effects with a fixed time or without a time limit are left out. A freeze also skips
            // itself, since it has to run out before it can thaw the others.
            if (!effects[i].IsFixedTime && effects[i].IsLastTimeOver && !(IsFreeze && ReferenceEquals(effects[i], this))
                && TransMatch.Of(effects[i], ChangeType, effectIds, effectTypes, transTypes))
                matching.Add(effects[i]);
        }
        // SetTime raises events, so the matches are collected beforehand, and the loop stops once
        // this effect is gone or OnEnd has cleared Defense.
        for (var i = 0; i < matching.Count && self.IsLive && Defense != null; i++)
        {
            if (matching.IsLive(i))
                SetTime(fighter, matching[i], NewTime(matching[i], matching[i].GetLastParameter(EffectLastType.TimeOver)));
        }
        fighter.Scene.Pool.Release(matching);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Defense = null;
        for (var i = 0; i < ChangedList.Count; i++)
        {
            // Effects that have ended meanwhile, or that are no longer counted as frozen, need no
            // thaw.
            if (ChangedList[i] is not { IsLive: true, Effect: { FreezeBuffLife: > 0 } effect }) continue;
            effect.FreezeBuffLife--;
            if (effect.FreezeBuffLife > 0) continue;
            // The part of the 999 seconds that was not used up. An effect frozen at a duration of
            // 5 has 1004; after 10 seconds rest is 989, and 1004 - 989 leaves 15, the old duration
            // plus the time frozen.
            var rest = Frozen - (effect.GetRealTime() - effect.FreezeBuffBeginTime);
            SetTime(fighter, effect, Math.Max(0, effect.GetLastParameter(EffectLastType.TimeOver) - rest));
        }
        ChangedList.Clear();
    }

    private double NewTime(BaseEffect effect, double old)
    {
        if (BattleUtils.EqualDouble(ChangeTime, 0)) return Restart(effect);
        // Shortening stops at 0: an old duration of 3 with a change of -5 gives 0, not -2.
        if (!IsFreeze) return Math.Max(0, old + ChangeTime);
        var isFirst = effect.FreezeBuffLife < 1;
        if (isFirst) effect.FreezeBuffBeginTime = effect.GetRealTime();
        effect.FreezeBuffLife++;
        ChangedList.Add(new EffectRef(effect));
        // Only the first freeze adds the extra. A later one just raises the count, because the
        // extra is taken off only once, when the count is back at 0.
        return Math.Max(0, isFirst ? old + Frozen : old);
    }

    private double Restart(BaseEffect effect)
    {
        effect.BeginTime = effect.OverlayTime = Scene.Time;
        var begin = effect.GetBeginLastParameter(EffectLastType.TimeOver);
        if (effect.FreezeBuffLife < 1) return begin;
        // The effect is still frozen, so the freeze clock restarts with it. Otherwise OnEnd would
        // count the time before the restart as frozen time and leave the duration too long.
        effect.FreezeBuffBeginTime = effect.GetRealTime();
        return begin + Frozen;
    }

    /// <summary>A stun follows its effect; it must hear of the change.</summary>
    private static void SetTime(Fighter fighter, BaseEffect effect, double time)
    {
        // Worked out before the new time is stored, because the events below report the
        // difference.
        var change = time - effect.GetLastParameter(EffectLastType.TimeOver);
        effect.SetLastParameter(time, EffectLastType.TimeOver);
        fighter.Scene.Tell(BattleScene.EffectFate.Retimed, effect);
        if (effect.SkillEffectType != ESkillEffectType.EffAtkDown) return;
        fighter.DispatchEvent(ESceneObjectEvent.EffectLastTimeChange, new EffectTimeChange(effect, change));
        fighter.DispatchEvent(ESceneObjectViewEvent.EffectLastTimeChange, new EffectTimeChange(effect, change));
    }
}
